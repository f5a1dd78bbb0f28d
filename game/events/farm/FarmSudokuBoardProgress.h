#pragma once

#include "game/events/farm/puzzle/FarmSudokuBoard.h"

#include <optional>

// Keeps the board that the player is solving, from one sitting to the next.
struct FarmSudokuBoardProgress {
    static void Save(int activityLevel, const FarmSudokuBoard& board);
    static bool HasSaveFor(int activityLevel);
    static std::optional<FarmSudokuBoard> TryLoad(int activityLevel); // a damaged one is dropped
    static void Clear();
};
