#include "game/events/merge/beach/BeachPrizes.h"

#include "game/events/merge/data/PeriodValue.h"
#include "game/framework/Analytics.h"
#include "game/rewards/RewardManager.h"

namespace {

constexpr PeriodNumber RewardStage{"BeachAdventureRewardStage", 1};
constexpr PeriodNumber RewardProgress{"BeachAdventureRewardProgress"};

} // namespace

int BeachPrizes::Stage() const
{
    return RewardStage.Get();
}

int BeachPrizes::Progress() const
{
    return RewardProgress.Get();
}

bool BeachPrizes::Add(int points)
{
    const DRMergeStageReward* row = Row(Stage());
    if (!row)
        return false;
    int progress = Progress() + points;
    for (; row && progress >= row->TargetNum; row = Row(Stage())) {
        progress -= row->TargetNum;
        RewardManager::Instance().AddNeedGetReward(row->Rewards());
        Analytics::Record("DigTreasure_Merge_Task_Unlock", {{"Stage", Stage()}});
        RewardStage.Add(1);
    }
    RewardProgress.Set(progress);
    return true;
}
