#pragma once

#include "game/rewards/panels/LentChestRewardPanel.h"

// A chest of the beanstalk. It opens by itself.
class ClimbBeanstalkChestRewardPanel : public LentChestRewardPanel {
public:
    void SetChestTypeAndPosition(const std::string& inputAnimName, Vec3 inputGlobalPosition, float scaleRatio,
                                 float jumpPower);
    Routine OnShow() override;

private:
    float jumpPower = 0.2f;
    float clipStart = 0; // seconds of the chest's clip that were over on its leaf

    FIELDS(ClimbBeanstalkChestRewardPanel, LentChestRewardPanel, clipStart)
};
