#include "game/progression/cards/prizes/CardTransparentRewardPanel.h"

COMPONENT(CardTransparentRewardPanel)
COMPONENT(CardTransparentRewardArea)

Routine CardTransparentRewardArea::OnShow()
{
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).SetActive(true);
    co_return;
}
