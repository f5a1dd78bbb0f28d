#pragma once

#include "engine/core/Random.h"

#include <vector>

// Divides an empty board into colours, one for each row, without a thought of who could hide there.
struct FarmSudokuRegionGenerator {
    // The colour of each bed, row by row. The first one has a single bed, or two on some later boards of a stage.
    static std::vector<int> Generate(int size, int relativeLevel, Random& random);
};
