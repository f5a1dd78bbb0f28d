#pragma once

#include "game/events/farm/puzzle/FarmSudokuBoard.h"

#include <optional>

// Chooses whom a hint shows: first somebody whom the player could find alone, so that the hint explains how.
struct FarmSudokuHintSolver {
    enum class HintMode {
        RowOrColSingle,  // no other bed is left in a row or a column
        RegionSingle,    // nor in a colour
        RegionEliminate, // somebody in the colour with the fewest beds left
    };
    struct Result {
        HintMode mode;
        FarmSudokuCellPos target;
    };
    static std::optional<Result> Find(const FarmSudokuBoard& board); // none: all are found
};
