/*
 * Does the rack's arithmetic in threes: what a kind still lacks, how much room it takes and
 * whether the next tile completes it. Nothing here changes a tile or the rack.
 */
#include "game/level/model/rules/board/PlinketBarUtil.h"

#include <algorithm>

namespace PlinketBarUtil {

int NeedFromBoard(int countInBar)
{
    // Counts of 0, 1, 2, 3 and 4 give 0, 2, 1, 0 and 2. The outer remainder turns 3 into 0, so a
    // kind that is absent lacks nothing either.
    return (3 - countInBar % 3) % 3;
}

int CountChooseTotal(const ChooseBar& rack, bool effectiveRemainder)
{
    int count = 0;
    for (const ChooseBar::Group& group : rack)
        count += effectiveRemainder ? group.Unfinished() : group.Count();
    return count;
}

int CountChooseTypeNum(const ChooseBar& rack)
{
    return static_cast<int>(std::ranges::count_if(rack, [](const auto& group) { return group.Unfinished() > 0; }));
}

int CountEffectiveOccupancy(std::span<TileItem* const> chooseList)
{
    // A temporary rack groups the flat list by kind, so scattered tiles still form threes: four of
    // one kind and two of another take up 1 + 2 = 3.
    ChooseBar rack;
    for (TileItem* tile : chooseList)
        if (!tile->IsDestroyed)
            rack.Add(*tile);
    return CountChooseTotal(rack, true);
}

bool HasSameTilePair(const ChooseBar& rack)
{
    return std::ranges::any_of(rack, [](const auto& group) { return group.Count() > 1; });
}

bool WillImmediateEliminate(const ChooseBar& rack, int incomingTileId)
{
    // Ask before the tile is added: with 2 or 5 there already, it completes a three.
    return rack.CountOf(incomingTileId) % 3 == 2;
}

int CountUncoveredMapTiles(const TileMap& board)
{
    int count = 0;
    for (const TileItem& tile : board)
        count += !tile.IsBeCover();
    return count;
}

} // namespace PlinketBarUtil
