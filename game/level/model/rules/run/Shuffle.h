#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/board/ChooseBar.h"
#include "game/level/model/rules/board/TileMap.h"

#include <vector>

namespace PlinketUtil {

// 1 to count in an order in which none has its own place; nothing below 2.
std::vector<int> GetRandmonList(int count, Random& random);

} // namespace PlinketUtil

// Tiles on the board change places, and some that the rack waits for come into the open. Answers all tiles, or none
// when there is nothing to shuffle.
TileList ShuffleTiles(TileMap& board, const ChooseBar& rack, Random& random);
