/*
 * Awaits just the prizes' arrival, with no background, title or tip.
 */
#include "game/rewards/panels/TransparentRewardPanel.h"

COMPONENT(TransparentRewardPanel)

Routine TransparentRewardPanel::OnShow()
{
    co_await Area().OnShow();
}

Routine TransparentRewardPanel::OnHide()
{
    co_return;
}
