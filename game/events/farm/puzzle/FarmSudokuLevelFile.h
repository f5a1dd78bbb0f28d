#pragma once

#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

#include <optional>

// A board as it lies in content/data/farm: what the game falls back on when it cannot make one.
struct FarmSudokuLevelFile {
    static std::string Name(int activityLevel) { return "FarmSudo_Level_" + std::to_string(activityLevel); }
    static FarmSudokuLevelFile Of(int activityLevel, const FarmSudokuLevelData& board);

    std::optional<FarmSudokuLevelData> ToBoard() const; // none when something is missing
    std::string ToText() const;                         // JSON with a row a line, so that people can see the board

    int level = 0;
    int boardSize = 0;
    std::vector<std::string> unlockedAnimals;
    std::string pendingUnlock;
    std::vector<std::vector<int>> regions;
    std::vector<FarmSudokuCellPos> solution;
    std::vector<std::vector<std::string>> boardAnimals;

    FIELDS(FarmSudokuLevelFile, void, level, boardSize, unlockedAnimals, pendingUnlock, regions, solution, boardAnimals)
};
