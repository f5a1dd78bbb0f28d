#pragma once

#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

// Finds out where animals can hide on a board.
struct FarmSudokuSolver {
    using Solution = std::vector<FarmSudokuCellPos>; // one in each row, from the top

    // Nothing, the only solution, or the first two of several.
    static std::vector<Solution> Solve(const std::vector<int>& regions, int size);
};
