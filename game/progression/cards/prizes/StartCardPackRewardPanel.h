#pragma once

#include "game/rewards/panels/RewardPanel.h"

// The first pack of a new album, with a few words.
class StartCardPackRewardPanel : public RewardPanel {
public:
    Routine OnShow() override;
    Routine OnHide() override;

private:
    std::vector<Ref<SceneObject>> transList; // they pop in one after the other

    FIELDS(StartCardPackRewardPanel, RewardPanel, transList)
};
