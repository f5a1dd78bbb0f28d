#pragma once

#include "game/rewards/panels/RewardPanel.h"

// No stage at all: the prizes come up over what is there, and fly by themselves.
class TransparentRewardPanel : public RewardPanel {
public:
    Routine OnShow() override;
    Routine OnHide() override;
    bool NeedsTap() const override { return false; }

private:
    FIELDS(TransparentRewardPanel, RewardPanel)
};
