/*
 * Keeps the fixed table of stages and finds the stage a board belongs to. A row stores only its
 * last board, so its length and the progress in it are worked out from the row before. That needs
 * rows sorted by last board and numbered from 1 without gaps.
 */
#include "game/events/farm/FarmSudokuRewardCatalog.h"

#include "game/data/tables/CardRewards.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"

#include <algorithm>

namespace {

int EndBefore(const FarmSudokuRewardRow& row)
{
    // Index counts from 1, so the row before sits at index - 2: stage 3 reads row 1 and gets 6.
    return row.index == 1 ? 0 : FarmSudokuRewardCatalog::Stages()[static_cast<size_t>(row.index) - 2].stage;
}

} // namespace

std::span<const FarmSudokuRewardRow> FarmSudokuRewardCatalog::Stages()
{
    using enum TotalItemType;
    static const std::vector<FarmSudokuRewardRow> stages{
        {1, 3, {{FarmSudoHint, 5}}, {{FarmSudoHint, 5}}},
        {2, 6, {{Coin, 100}}, {{CardPack3, 1}}},
        {3, 11, {{Prop_Back, 1}}, {{Prop_Back, 1}}},
        {4, 16, {{FarmSudoHint, 10}}, {{FarmSudoHint, 10}}},
        {5, 23, {{Prop_Absorb, 1}}, {{CardPack4, 1}}},
        {6, 30, {{Prop_ChangePos, 1}}, {{Prop_ChangePos, 1}}},
        {7, 39, {{Coin, 500}}, {{Coin, 500}}},
        {8,
         MaxActivityLevel,
         {{Coin, 1000}, {Prop_Back, 1}, {Prop_ChangePos, 1}, {Prop_Absorb, 1}},
         {{CardPack5, 1}, {Prop_Back, 1}, {Prop_ChangePos, 1}, {Prop_Absorb, 1}}},
    };
    return stages;
}

const FarmSudokuRewardRow& FarmSudokuRewardCatalog::GetStageByActivityLevel(int activityLevel)
{
    // The first stage that ends at this board or later: 11 still gives stage 3, 12 gives stage 4.
    const auto stage = std::ranges::lower_bound(Stages(), activityLevel, {}, &FarmSudokuRewardRow::stage);
    return stage == Stages().end() ? FinalStage() : *stage;
}

const FarmSudokuRewardRow* FarmSudokuRewardCatalog::GetStageEndingAt(int activityLevel)
{
    const FarmSudokuRewardRow& stage = GetStageByActivityLevel(activityLevel);
    return stage.stage == activityLevel ? &stage : nullptr;
}

std::vector<ItemData> FarmSudokuRewardRow::Rewards() const
{
    return IsInCardActivity() ? cardRewards : rewards;
}

std::string FarmSudokuRewardRow::AnimalId() const
{
    return FarmSudokuAnimalCatalog::GetUnlockAtLevel(stage);
}

int FarmSudokuRewardRow::Length() const
{
    return stage - EndBefore(*this);
}

int FarmSudokuRewardRow::Solved(int activityLevel) const
{
    // The next board is not solved yet, hence the 1: with board 9 next, stage 3 has 9 - 6 - 1 = 2
    // of its 5.
    return std::clamp(activityLevel - EndBefore(*this) - 1, 0, Length());
}
