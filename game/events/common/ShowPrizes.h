#pragma once

#include "game/rewards/RewardManager.h"

// Shows prizes that are the player's already, and waits until they have arrived. For routines:
//
//     co_await ShowPrizes(RewardPanelType::DefaultRewardPanel, rewards);
inline Routine ShowPrizes(RewardPanelType panel, std::vector<ItemData> rewards, RewardShow show = {})
{
    const auto isOver = std::make_shared<bool>(false);
    show.isGiven = true;
    show.onGetRewardComplete = [isOver] { *isOver = true; };
    RewardManager::Instance().ShowNeedGetRewards(panel, rewards, std::move(show));
    co_await Until([isOver] { return *isOver; });
}
