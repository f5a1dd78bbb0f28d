#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// The great prize of a merge board springs open where it stands.
class MergeChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(MergeChestRewardPanel, ChestRewardPanel)
};
