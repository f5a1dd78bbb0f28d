#pragma once

#include "game/rewards/panels/LentChestRewardPanel.h"

class DelayButton;

// An egg of the long climb. It waits for the player; then the hammer comes.
class ClimbBeanstalkLevelChestRewardPanel : public LentChestRewardPanel {
public:
    void SetChestTypeAndPosition(int index, const std::string& inputAnimName, Vec3 inputGlobalPosition);
    void OnInit() override;
    Routine OnShow() override;

private:
    void Break();

    Ref<Puppet> hammer;
    std::vector<Ref<Particles>> eggOpenEffect; // for each kind of egg
    Ref<DelayButton> claimBtn;
    int effectIndex = 0;

    FIELDS(ClimbBeanstalkLevelChestRewardPanel, LentChestRewardPanel, hammer, eggOpenEffect, claimBtn)
};
