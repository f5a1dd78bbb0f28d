#pragma once

#include "game/data/items/ItemData.h"

#include <span>
#include <string>
#include <vector>

// A stage of the farm: some boards, and what their last one brings.
struct FarmSudokuRewardRow {
    int index; // from 1
    int stage; // the number of its last board
    std::vector<ItemData> rewards;
    std::vector<ItemData> cardRewards; // in their place while a season of cards runs

    std::vector<ItemData> Rewards() const;
    std::string AnimalId() const; // who moves in; empty: there is the great chest instead
    bool IsFinalChest() const { return AnimalId().empty(); }
    int Length() const;                  // boards
    int Solved(int activityLevel) const; // of them, when that board is the next
};

// The eight stages of a weekend.
struct FarmSudokuRewardCatalog {
    static constexpr int MaxActivityLevel = 50; // boards

    static std::span<const FarmSudokuRewardRow> Stages();
    static const FarmSudokuRewardRow& FinalStage() { return Stages().back(); }
    static const FarmSudokuRewardRow& GetStageByActivityLevel(int activityLevel); // beyond the last board: the last
    static const FarmSudokuRewardRow* GetStageEndingAt(int activityLevel);        // null: it is in the midst of one
};
