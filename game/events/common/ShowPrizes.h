#pragma once

#include "engine/scene/Callback.h"
#include "game/rewards/RewardManager.h"

// Shows prizes that are the player's already, and waits until they have arrived. For routines:
//
//     co_await ShowPrizes(RewardPanelType::DefaultRewardPanel, rewards);
inline Routine ShowPrizes(RewardPanelType panel, std::vector<ItemData> rewards, RewardShow show = {})
{
    const Callback arrived;
    show.isGiven = true;
    show.onGetRewardComplete = arrived;
    RewardManager::Instance().ShowNeedGetRewards(panel, rewards, std::move(show));
    co_await arrived;
}
