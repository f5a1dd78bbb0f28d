#pragma once

#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

#include <optional>

// Solves a board as people do, without ever trying something out: where an animal would leave a whole row, column or
// colour without a bed, there is none.
struct FarmSudokuReasoning {
    // How often one has to look over the board; nothing when it takes a guess.
    static std::optional<int> LooksNeededFor(const FarmSudokuLevelData& board);
};
