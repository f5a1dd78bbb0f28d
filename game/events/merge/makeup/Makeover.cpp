#include "game/events/merge/makeup/Makeover.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/rewards/RewardManager.h"

namespace {

constexpr PeriodNumber CurrentStage{"CurrentMakeupStage", -1};
constexpr PeriodNumber ClaimedChest{"MakeupClaimedChestStage"};

} // namespace

int Makeover::Stage()
{
    return CurrentStage.Get();
}

bool Makeover::HasNext()
{
    return Stage() < std::min(MergeModel::Instance().Data.currentMaxMergeStage, Steps - 1);
}

int Makeover::TakeStep()
{
    CurrentStage.Add(1);
    return Stage();
}

int Makeover::LastChest()
{
    return ClaimedChest.Get();
}

const TabTable<DRMergeStageReward>& Makeover::Chests(const MergeTables& tables)
{
    return tables.Get<DRMergeStageReward>("StageChestRewards");
}

const DRMergeStageReward* Makeover::TakeChest(const MergeTables& tables)
{
    const DRMergeStageReward* next = Chests(tables).Find(LastChest() + 1);
    if (!next || Stage() + 1 < next->TargetNum)
        return nullptr;
    ClaimedChest.Set(next->Id);
    RewardManager::Instance().AddNeedGetReward(next->Rewards());
    return next;
}
