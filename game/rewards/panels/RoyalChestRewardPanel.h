#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// The savings of the piggy bank fall from the sky in a chest, which opens and goes on shining.
class RoyalChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(RoyalChestRewardPanel, ChestRewardPanel)
};
