#include "game/flow/ArrivalStep.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/RewardManager.h"

// What was won and not yet shown is shown when the player arrives on the map.
namespace {

void ShowMenuToMapReward()
{
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [] {
                                                     MapEntrance::BringAll(); // they count it
                                                     GameManager::Process().EndProcess(ProcessType::ShowToMapReward);
                                                 }});
}

void ShowGameToMapReward()
{
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::None,
        {.autoGetReward = true, .allowInterrupt = GameToMapRewardInterrupt::AllowInterrupt, .onGetRewardComplete = [] {
             GameManager::Process().EndProcess(ProcessType::ShowGameToMapReward);
         }});
}

// Who is in a hurry skips them also before they have begun to fly.
bool SkipGameToMapReward()
{
    RewardManager& rewards = RewardManager::Instance();
    if (rewards.GettingRewardCount() == 0 && GameManager::Process().IsContainProcess(ProcessType::ShowGameToMapReward))
        rewards.ForgetWaiting();
    return rewards.SkipGetRewardIfAllowed();
}

ANSWER(GameToMapRewardInterrupt::SkipRewards, SkipGameToMapReward)
ARRIVAL_STEP(
    ShowToMapReward, .play = ShowMenuToMapReward,
    .isDue = [](ProcedureSkipType) { return RewardManager::Instance().NeedGetRewardCount() > 0; }, .comesOffline = true,
    .afterStart = 10000)
ARRIVAL_STEP(ShowGameToMapReward, .play = ShowGameToMapReward, .holdsOffTaps = GameToMapRewardInterrupt::HoldsOffTaps,
             .comesOffline = true, .afterLevel = 101, .isMotion = true)

} // namespace
