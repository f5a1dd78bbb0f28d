#pragma once

#include "game/level/model/rules/run/LevelRun.h"

#include <span>

// Which kinds could leave the rack soon: from what it holds, some other tiles, and the slots that are free.
namespace PlinketEliminateUtil {

using Tiles = std::span<TileItem* const>;

// Each by itself. Kinds stand in the order in which they first appear.
std::vector<int> GetEliminatableIds(Tiles chooseList, Tiles candidateList, int freeSlots);

// Together: the cheapest threes first, as long as the slots suffice. Counts them too.
std::vector<int> GetEliminatableIds(Tiles chooseList, Tiles candidateList, int freeSlots, int& groupCount);

int FreeSlots(const LevelRun& run);
TileList RackTiles(const LevelRun& run);                     // from left to right
TileList OpenTiles(const LevelRun& run);                     // on the board, in its order
TileList FreedBy(const TileItem& tile, const LevelRun& run); // they lie under this one alone

} // namespace PlinketEliminateUtil
