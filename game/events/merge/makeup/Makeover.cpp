/*
 * Tracks the makeover with two stored numbers, the stage reached and the last chest claimed, and
 * compares them with the highest merge stage to tell what is due. Steps and chests advance one at
 * a time, so callers repeat TakeChest and TakeStep until nothing is left.
 */
#include "game/events/merge/makeup/Makeover.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergePay.h"

namespace {

constexpr PeriodNumber CurrentStage{"CurrentMakeupStage", -1};
constexpr PeriodNumber ClaimedChest{"MakeupClaimedChestStage"};

// For which everything is there.
int LastStage()
{
    return std::min(MergeModel::Instance().Data.currentMaxMergeStage, Makeover::Steps - 1);
}

} // namespace

int Makeover::Stage()
{
    return CurrentStage.Get();
}

bool Makeover::HasNext()
{
    return Stage() < LastStage();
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
    // Stages count from 0 and targets from 1: a chest with TargetNum 4 is due at stage 3.
    if (!next || Stage() + 1 < next->TargetNum)
        return nullptr;
    // Once the claim is stored, the next call looks for the following Id, so no chest is given
    // twice.
    ClaimedChest.Set(next->Id);
    MergePay::GiveForShow(next->Rewards());
    return next;
}

std::vector<ItemData> Makeover::ChestsLeft(const MergeTables& tables)
{
    std::vector<ItemData> prizes;
    for (const DRMergeStageReward& chest : Chests(tables).Rows)
        if (chest.Id > LastChest() && chest.TargetNum <= LastStage() + 1)
            for (const ItemData& prize : chest.Rewards())
                AddTo(prizes, prize);
    return prizes;
}
