#pragma once

#include "game/level/model/rules/board/ChooseBar.h"
#include "game/level/model/rules/board/TileMap.h"

#include <span>

// Counts of rack and board. A full three does not take up room: it is about to go.
namespace PlinketBarUtil {

int NeedFromBoard(int countInBar); // tiles that the kind's open three still lacks
int CountChooseTotal(const ChooseBar& rack, bool effectiveRemainder);
int CountChooseTypeNum(const ChooseBar& rack); // kinds with an open three
int CountEffectiveOccupancy(std::span<TileItem* const> chooseList);
bool HasSameTilePair(const ChooseBar& rack);
bool WillImmediateEliminate(const ChooseBar& rack, int incomingTileId);
int CountUncoveredMapTiles(const TileMap& board);

} // namespace PlinketBarUtil
