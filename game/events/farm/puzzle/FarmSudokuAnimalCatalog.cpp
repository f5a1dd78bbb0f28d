/*
 * Answers questions about animals, levels and board sizes from one fixed table. The board size
 * follows from how many animals KnownBefore returns, so a changed unlock level moves unlocks,
 * stage openings and board sizes together.
 */
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"

#include <algorithm>

namespace {

constexpr FarmSudokuAnimalRow Rows[] = {
    {FarmSudokuAnimalCatalog::First, 0, 0},
    {"mouse", 3, 100},
    {"cat", 6, 100},
    {"dog", 11, 150},
    {"rabbit", 16, 300},
    {"pig", 23, 250},
    {"sheep", 30, 300},
    {"cow", 39, 500},
};

} // namespace

std::span<const FarmSudokuAnimalRow> FarmSudokuAnimalCatalog::Animals()
{
    return Rows;
}

std::string FarmSudokuAnimalCatalog::GetUnlockAtLevel(int activityLevel)
{
    const auto found = std::ranges::find(Rows, activityLevel, &FarmSudokuAnimalRow::unlockLevel);
    // Level 0 would otherwise match the first animal, whose unlock level is 0. Level 6 gives the
    // cat, level 7 an empty id.
    return activityLevel < 1 || found == std::end(Rows) ? "" : found->id;
}

std::vector<std::string> FarmSudokuAnimalCatalog::KnownBefore(int activityLevel)
{
    std::vector<std::string> known{First};
    for (const FarmSudokuAnimalRow& row : Rows)
        if (row.unlockLevel > 0 && row.unlockLevel < activityLevel)
            known.push_back(row.id);
    return known;
}

bool FarmSudokuAnimalCatalog::IsStageOpeningLevel(int activityLevel)
{
    // Level 1 counts too, because of the first row's 0; then come 4, 7, 12 and so on.
    return std::ranges::any_of(
        Rows, [activityLevel](const FarmSudokuAnimalRow& row) { return row.unlockLevel + 1 == activityLevel; });
}

int FarmSudokuAnimalCatalog::UnlockCoin(const std::string& id)
{
    constexpr int Usual = 100;
    const auto found = std::ranges::find(Rows, id, &FarmSudokuAnimalRow::id);
    return found == std::end(Rows) || found->unlockCoin == 0 ? Usual : found->unlockCoin;
}

std::string FarmSudokuAnimalCatalog::MigrateId(const std::string& id)
{
    return id == "duck" || id == "rat" ? "mouse" : id == "horse" ? "cow" : id;
}

int FarmSudokuAnimalCatalog::GetBoardSize(int animalCount)
{
    // One animal gives 4 beds in a row, five give 8, and more stay at 8.
    return std::clamp(animalCount + 3, BoardSizeMin, BoardSizeMax);
}

int FarmSudokuAnimalCatalog::GetBoardSizeForLevel(int activityLevel)
{
    return GetBoardSize(static_cast<int>(KnownBefore(activityLevel).size()));
}

float FarmSudokuAnimalCatalog::GetBoardVisualScale(int boardSize)
{
    // Size 4 gives 1, size 8 gives 1.16.
    return 1 + 0.04f * static_cast<float>(std::clamp(boardSize, BoardSizeMin, BoardSizeMax) - BoardSizeMin);
}
