#pragma once

#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

#include <optional>

// Has the next board ready when it is needed. New ones are made beside the game, while the player solves the one before
// or is still on the map; where that fails, those in the build serve.
struct FarmSudokuLevelFactory {
    static void Warm(int activityLevel); // begins to make it, unless it is there
    static bool IsReady(int activityLevel);
    static std::optional<FarmSudokuLevelData>
    Create(int activityLevel); // the one that was made; asked when it is ready
};
