#pragma once

#include "engine/core/Random.h"
#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

// Decides who hides where on a board that needs no favourite place for anybody.
struct FarmSudokuAnimalAssigner {
    // Bed by bed, row by row. Who moves in next is there exactly once, all others come as chance has it.
    static std::vector<std::string> Assign(std::vector<FarmSudokuCellPos> solution, int size,
                                           std::vector<std::string> unlocked, const std::string& pendingUnlock,
                                           Random& random);
};
