#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// The chest of a won race opens among the clouds. Each stage has another.
class BalloonRiseChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(BalloonRiseChestRewardPanel, ChestRewardPanel)
};
