#pragma once

#include "engine/core/Random.h"
#include "game/events/farm/puzzle/FarmSudokuPlacements.h"

#include <vector>

// Divides a board into colours round animals that were planted before: the colour of a row is that of its animal. Beds
// join the colour of a neighbour, one after the other.
struct FarmSudokuRegions {
    // So that no second solution can arise. Empty: this time it came to a dead end.
    static std::vector<int> Grow(const FarmSudokuPlacements::Columns& planted, int size, Random& random);
    // Quickly, whatever else may be possible then.
    static std::vector<int> Flood(const FarmSudokuPlacements::Columns& planted, int size, bool isOpening,
                                  Random& random);

    // Each board has exactly one colour with a single bed: there the player can begin. Where a stage opens, others may
    // be as small as two. All others have enough beds not to be given away.
    static bool HaveGoodSizes(const std::vector<int>& regions, int size, bool isOpening);
    static int LeastOfOthers(int size) { return size <= 4 ? 2 : size <= 6 ? 3 : 4; }
};
