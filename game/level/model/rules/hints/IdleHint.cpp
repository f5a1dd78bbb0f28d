/*
 * Looks for a three among the rack's groups first and on the board alone second. Both draw on the
 * same list of open tiles without attachments, in board order, and the first match that fits the
 * free slots is the answer.
 */
#include "game/level/model/rules/hints/IdleHint.h"

#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/model/rules/hints/UndoHint.h"

#include <algorithm>

using namespace PlinketEliminateUtil;

namespace {

TileList FirstOfKind(const TileList& tiles, int kind, int count)
{
    TileList found;
    for (TileItem* tile : tiles)
        if (tile->Data.TileID == kind && static_cast<int>(found.size()) < count)
            found.push_back(tile);
    // All or nothing, so callers can read an empty list as too few.
    return static_cast<int>(found.size()) == count ? found : TileList();
}

// Pairs first, the newest of them before the others; then single tiles in their order.
std::vector<const ChooseBar::Group*> ByUrgency(const ChooseBar& rack)
{
    std::vector<const ChooseBar::Group*> groups;
    // Pairs go in at the front, so a later one ends up before an earlier one: single A, pair B,
    // pair C gives C, B, A.
    for (const ChooseBar::Group& group : rack)
        groups.insert(group.Count() > 1 ? groups.begin() : groups.end(), &group);
    return groups;
}

} // namespace

TileList FindIdleHint(const LevelRun& run)
{
    const int free = FreeSlots(run);
    TileList open = OpenTiles(run);
    std::erase_if(open, [](const TileItem* tile) { return !IsValidUndoHintTile(*tile); });
    for (const ChooseBar::Group* group : ByUrgency(run.Rack())) {
        const int missing = PlinketBarUtil::NeedFromBoard(group->Count());
        const TileList tiles = FirstOfKind(open, group->TileID, missing);
        if (tiles.empty())
            continue;
        if (missing <= free)
            return tiles;
        break; // what comes after it lacks more
    }
    // Here all three tiles pass through the rack, so three slots must be free.
    if (free > 2)
        for (const TileItem* first : open)
            if (const TileList tiles = FirstOfKind(open, first->Data.TileID, 3); !tiles.empty())
                return tiles;
    return {};
}
