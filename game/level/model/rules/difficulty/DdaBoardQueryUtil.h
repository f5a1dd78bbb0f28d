#pragma once

#include "game/level/model/rules/board/ChooseBar.h"
#include "game/level/model/rules/board/TileMap.h"

#include <array>
#include <map>
#include <vector>

// What the difficulty asks of board and rack.
namespace DdaBoardQueryUtil {

std::map<int, int> ExtractSlotCounts(const ChooseBar& rack); // kinds, and how many tiles of each
std::vector<int> ExtractVisibleTileIDs(const TileMap& board);

// The tiles above hide all of it.
bool IsCompletelyInvisible(const TileItem& tile);

// Which quarters a tile loses to one above it: top left, top right, bottom left, bottom right.
std::array<bool, 4> ComputeCoveredCells(int upperRow, int upperCol, int targetRow, int targetCol);

} // namespace DdaBoardQueryUtil
