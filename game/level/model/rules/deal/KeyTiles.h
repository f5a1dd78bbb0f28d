#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/board/TileMap.h"

namespace PlinketUtil {

constexpr int KeysFor(int tileCount) // of the level
{
    return tileCount < 61 ? 3 : tileCount <= 90 ? 6 : 9;
}

// The tiles that turn into the keys of a chest: threes of one kind, so that the other kinds stay in threes too. Fewer
// than asked for when the board has no more.
TileList RandomKeyTilesByGroup(const TileMap& board, int totalKeyNum, Random& random);

} // namespace PlinketUtil
