#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/board/TileItem.h"
#include "game/level/model/rules/deal/PlinketDeal.h"

// Three places for a kind of its own: one is free early, one later, and one lies deep, so the three come together late.
struct RoadblockChain {
    TilePlace Bottom; // the deepest
    TilePlace Middle;
    TilePlace Top;
    bool IsFallback = false; // better places were taken
};

// Looks for up to so many of them among these places. No cell serves twice, on whatever layer.
std::vector<RoadblockChain> FindRoadblockChains(const std::vector<TilePlace>& places, int count, Random& random);

namespace PlinketUtil {

// Lays a roadblock for each kind that the difficulty adds, and answers these kinds. Only tiles that the deal would
// choose a kind for are used.
std::vector<int> TryLockDdaRoadblocks(Plinket_LevelData& level, const DealSettings& settings, Random& random);

} // namespace PlinketUtil
