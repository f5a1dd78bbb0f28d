/*
 * Changes the kind of a tile at the moment it comes into view, to help the player or to hold them
 * back. ExecuteDda takes one Sight of rack and board, picks the strategy from it and hands both to
 * Harden or Ease. These exchange the tile with a wholly hidden one, or change three tiles at once,
 * so the number of tiles of each kind still divides by three. What happened goes out through the
 * events, and the counters in Assigner.Debug keep score.
 */
#include "game/level/model/rules/difficulty/DdaInPlay.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/difficulty/DdaBoardQueryUtil.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>
#include <numeric>

// What the player sees when a tile comes into view.
struct DdaInPlay::Sight {
    // Taken once before anything moves, so all decisions of a call rest on the same state. The
    // visible list is expected to hold the tile itself.
    float progress = 0;
    std::map<int, int> slotCounts;
    std::vector<int> visible;

    int InRack() const
    {
        return std::accumulate(slotCounts.begin(), slotCounts.end(), 0,
                               [](int sum, auto& s) { return sum + s.second; });
    }
    int InRack(int kind) const { return slotCounts.contains(kind) ? slotCounts.at(kind) : 0; }
    int OnBoard(int kind) const { return static_cast<int>(std::count(visible.begin(), visible.end(), kind)); }
};

namespace {

bool HasBlockingAttach(const TileItem& tile)
{
    // A mystery tile may still be exchanged; any other attachment holds the tile in its place.
    return tile.Data.AttachID != Attach::None && tile.Data.AttachID != Attach::Mystery;
}

// May lie anywhere, and nobody sees where.
bool IsMovable(const TileItem& tile)
{
    return !HasBlockingAttach(tile) && !DdaConstants::IsSpecialTile(tile.Data.TileID) &&
           DdaBoardQueryUtil::IsCompletelyInvisible(tile);
}

TileItem* FindCompletelyInvisibleTileWithID(int kind, const TileMap& board)
{
    for (TileItem& tile : board)
        if (tile.Data.TileID == kind && IsMovable(tile))
            return &tile;
    return nullptr;
}

TileList FindCompletelyInvisibleTilesWithID(int kind, size_t maxCount, const TileMap& board)
{
    TileList found;
    // Attachments do not matter here, because these tiles stay where they lie and only change
    // their kind.
    for (TileItem& tile : board)
        if (found.size() < maxCount && tile.Data.TileID == kind && DdaBoardQueryUtil::IsCompletelyInvisible(tile))
            found.push_back(&tile);
    return found;
}

} // namespace

void DdaInPlay::ExecuteDda(TileItem& tile, TileMap& board, const ChooseBar& rack, Random& random, LevelEvents& events)
{
    // Without a profile nothing is counted either.
    if (!Profile)
        return;
    const Sight sight{DDATileAssigner::CalcProgress(TotalCount, board.Count()),
                      DdaBoardQueryUtil::ExtractSlotCounts(rack), DdaBoardQueryUtil::ExtractVisibleTileIDs(board)};
    ++Assigner.Debug.DbgAssignAttempts;
    Assigner.Debug.DbgLastProgress = sight.progress;
    const DdaStrategy strategy = DDATileAssigner::SelectStrategy(Profile, sight.progress, sight.InRack());
    if (strategy == DdaStrategy::None)
        return;
    Assigner.Debug.DbgLastStrategy = strategy;
    if (strategy == DdaStrategy::Harden)
        Harden(tile, board, sight, events);
    else
        Ease(tile, board, sight, random, events);
}

// A tile that would soon make a triple gives way to one of a kind that is nowhere to be seen.
void DdaInPlay::Harden(TileItem& tile, TileMap& board, const Sight& sight, LevelEvents& events)
{
    // Sent before the checks, so it reports the attempt; only a Moved event shows that tiles were
    // exchanged.
    events.push_back({LevelEventType::Hardened, {&tile}});
    const TileItemData source = tile.Data;
    auto fail = [&](const std::string& reason) {
        Log::Warning("[DdaHarden] change tile failed reason={0} src(id={1},L={2},M={3})", reason, source.TileID,
                     source.Layer, source.MapID);
    };
    // These numbers serve the message and the counters; ShouldHarden works out its own. The tile
    // is in view itself, so one is taken off.
    const int slot = sight.InRack(source.TileID), others = std::max(0, sight.OnBoard(source.TileID) - 1);
    // A threshold of 2 means that the tile would complete a three together with rack and open
    // board. A special tile also ends here.
    if (!DDATileAssigner::ShouldHarden(source.TileID, sight.slotCounts, sight.visible, true, 2)) {
        ++Assigner.Debug.DbgHardenReasonBelowThresh;
        return fail(Format("willMatch=false (slot={0}, visOther={1}, potential={2})", slot, others, slot + others));
    }
    // Two in the rack, one in the rack helped by the board, or the board alone. The reason is
    // counted even if the exchange then fails.
    ++(slot > 1    ? Assigner.Debug.DbgHardenReasonSlotNear
       : slot == 1 ? Assigner.Debug.DbgHardenReasonSlot1Assist
                   : Assigner.Debug.DbgHardenReasonVisOnly);
    if (HasBlockingAttach(tile))
        return fail(Format("tile attach blocked (AttachID={0})", source.AttachID));
    for (TileItem& target : board)
        if (sight.InRack(target.Data.TileID) == 0 && sight.OnBoard(target.Data.TileID) == 0 && IsMovable(target)) {
            DdaSwapTiles(tile, target, board, events);
            Log::Info("[DdaHarden] change tile success src(id={0},L={1},M={2}) target(id={3},L={4},M={5})",
                      tile.Data.TileID, tile.Data.Layer, tile.Data.MapID, target.Data.TileID, target.Data.Layer,
                      target.Data.MapID);
            return;
        }
    ++Assigner.Debug.DbgSkipNoPair;
    fail("FindHardenSwapTarget returned null");
}

void DdaInPlay::Ease(TileItem& tile, TileMap& board, const Sight& sight, Random& random, LevelEvents& events)
{
    events.push_back({LevelEventType::Eased, {&tile}});
    // Assign selects the strategy again from the same profile, progress and rack, and so arrives
    // at easing too. It returns the old kind when there is nothing to improve.
    const int kind = Assigner.Assign(tile.Data.TileID, Profile, sight.progress, sight.slotCounts, sight.visible,
                                     TileItemArray, tile.Data.IsDdaRoadblockTile, random);
    if (kind == tile.Data.TileID || HasBlockingAttach(tile)) {
        ++Assigner.Debug.DbgSkipSameId;
        return;
    }
    // An exchange is preferred, as it leaves the number of tiles of each kind untouched.
    if (TileItem* found = FindCompletelyInvisibleTileWithID(kind, board))
        return DdaSwapTiles(tile, *found, board, events);

    ++Assigner.Debug.DbgSwapFallbackCount; // three tiles of the old kind become three of the new one
    // Two hidden tiles must join in, since changing one alone would break two kinds. With six of
    // the old kind and three of the new, the result is three and six. With fewer than two, nothing
    // is changed, though the fallback has been counted.
    TileList three = FindCompletelyInvisibleTilesWithID(tile.Data.TileID, 2, board);
    if (three.size() < 2) {
        ++Assigner.Debug.DbgSkipNoPair;
        return;
    }
    three.push_back(&tile);
    for (TileItem* changed : three) {
        changed->Data.TileID = kind;
        events.push_back({LevelEventType::Rekinded, {changed}});
    }
    // Counts once for the whole three, just as an exchange of two tiles does.
    ++Assigner.Debug.DbgTileChangeCount;
}

// Both tiles get a Moved event after the exchange, in the order they were passed.
void DdaInPlay::DdaSwapTiles(TileItem& a, TileItem& b, TileMap& board, LevelEvents& events)
{
    board.Swap(a, b);
    ++Assigner.Debug.DbgSwapCount;
    ++Assigner.Debug.DbgTileChangeCount;
    for (TileItem* moved : {&a, &b})
        events.push_back({LevelEventType::Moved, {moved}});
}
