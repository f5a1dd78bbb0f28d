/*
 * Counts gem points into stages and pays for those that get full. Stage and progress live in two
 * saved numbers, so several BeachPrizes made from the same tables share one state.
 */
#include "game/events/merge/beach/BeachPrizes.h"

#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergePay.h"
#include "game/framework/Analytics.h"

namespace {

constexpr PeriodNumber RewardStage{"BeachAdventureRewardStage", 1};
constexpr PeriodNumber RewardProgress{"BeachAdventureRewardProgress"};

} // namespace

int BeachPrizes::Stage() const
{
    return std::max(RewardStage.Get(), 1); // a damaged record is no full bar
}

int BeachPrizes::Progress() const
{
    return RewardProgress.Get();
}

// Moves the record on without paying, so the caller has to deal with what comes back. With targets
// of 50 and 60, 40 points on the bar and 80 more, both stages fill and 10 points stay.
std::vector<const DRMergeStageReward*> BeachPrizes::Fill(int points)
{
    std::vector<const DRMergeStageReward*> full;
    int progress = Progress() + points;
    for (const DRMergeStageReward* row = Row(Stage()); row && progress >= row->TargetNum; row = Row(Stage())) {
        progress -= row->TargetNum;
        Analytics::Record("DigTreasure_Merge_Task_Unlock", {{"Stage", Stage()}});
        RewardStage.Add(1);
        full.push_back(row);
    }
    RewardProgress.Set(progress);
    return full;
}

bool BeachPrizes::Add(int points)
{
    if (!Row(Stage()))
        return false;
    for (const DRMergeStageReward* row : Fill(points))
        MergePay::GiveForShow(row->Rewards());
    return true;
}
