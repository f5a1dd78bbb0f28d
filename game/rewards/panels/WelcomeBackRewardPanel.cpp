#include "game/rewards/panels/WelcomeBackRewardPanel.h"

COMPONENT(WelcomeBackRewardPanel)

Routine WelcomeBackRewardPanel::OnShow()
{
    Start(Pop(tipText2));
    co_await RewardPanel::OnShow();
}

Routine WelcomeBackRewardPanel::OnHide()
{
    Start(ShrinkOut(tipText2));
    co_await RewardPanel::OnHide();
}
