/*
 * Takes back the last tile on a copy of the run and looks there for a few taps that complete a
 * three. FindUndoHint first makes sure that help is needed; Search then goes through cases chosen
 * by the number of free slots, and the first that finds something wins. Its tiles belong to the
 * copy, so they are changed for those of the real run before they are answered.
 */
#include "game/level/model/rules/hints/UndoHint.h"

#include "game/level/model/rules/hints/PlinketEliminateUtil.h"

#include <algorithm>

using namespace PlinketEliminateUtil;

namespace {

TileList Highlights(const LevelRun& run)
{
    TileList tiles = OpenTiles(run);
    std::erase_if(tiles, [](const TileItem* tile) { return !IsValidUndoHintTile(*tile); });
    return tiles;
}

// The rack, and what lies open, after a tile was taken.
struct Picture {
    TileList choose, candidates;
    std::vector<int> eliminatable;

    // The run is only read: the tap is played in the lists. The taken tile must be one of this
    // run's, since what it uncovers is looked up on that board.
    Picture(const LevelRun& run, TileList rack, TileList open, TileItem* taken)
        : choose(std::move(rack)), candidates(std::move(open))
    {
        choose.push_back(taken);
        std::erase(candidates, taken);
        const TileList freed = FreedBy(*taken, run);
        // Added last, so that tiles already in sight are found before those just uncovered.
        candidates.insert(candidates.end(), freed.begin(), freed.end());
        eliminatable =
            GetEliminatableIds(choose, candidates, run.TileCellNum() - PlinketBarUtil::CountEffectiveOccupancy(choose));
    }
};

// Searches the level as it would be with the last tile taken back.
class Search {
public:
    // Needs a tile that can be taken back. The lists are filled after that, as they must show the
    // copy with this tile on the board again.
    Search(const LevelRun& run, Random& random) : now(run), after(run), random(random)
    {
        restored = &after.TakeBack().at(0).Tile();
        highlights = Highlights(after);
        rack = RackTiles(after);
    }

    TileList Find()
    {
        using Case = TileList (Search::*)() const;
        const bool isOneFree = FreeSlots(now) == 1;
        // The array has room for three cases; with one slot free the third stays null and is
        // skipped.
        for (Case each : isOneFree ? std::array<Case, 3>{&Search::PairForSingle, &Search::CoverRelease}
                                   : std::array<Case, 3>{&Search::ThreeOfAKind, &Search::ThreeWithCovered,
                                                         &Search::PairAfterOneTake})
            if (each)
                if (TileList tiles = (this->*each)(); !tiles.empty())
                    return tiles;
        return {};
    }

private:
    int UndoKind() const { return restored->Data.TileID; }
    TileList OfKind(int kind) const
    {
        TileList tiles = highlights;
        std::erase_if(tiles, [&](const TileItem* tile) { return tile->Data.TileID != kind; });
        return tiles;
    }

    TileList PairForSingle() const
    {
        if (PlinketBarUtil::HasSameTilePair(now.Rack()))
            return {};
        // Taking back turns one free slot into two, just enough for two tiles to join a single
        // one. The kind taken back is passed over, as its rack tile is the one that leaves.
        for (const ChooseBar::Group& group : now.Rack())
            if (TileList same = OfKind(group.TileID); group.TileID != UndoKind() && same.size() > 1)
                return {same[0], same[1]};
        return {};
    }

    TileList CoverRelease() const
    {
        // The upper tile takes one of the two slots and uncovers the third of a pair, which takes
        // the other.
        for (const ChooseBar::Group& group : now.Rack())
            if (group.Count() == 2 && group.TileID != UndoKind())
                for (TileItem* upper : highlights)
                    for (TileItem* lower : FreedBy(*upper, after))
                        if (lower->Data.TileID == group.TileID)
                            return {upper, lower};
        return {};
    }

    TileList ThreeOfAKind() const
    {
        // Two free slots have become three, enough for a whole three from the board. The restored
        // tile is left out, or the hint would lead back to where it began.
        for (const TileItem* first : highlights) {
            TileList same = OfKind(first->Data.TileID);
            std::erase(same, restored);
            if (same.size() < 3)
                continue;
            random.Shuffle(same);
            same.resize(3);
            return same;
        }
        return {};
    }

    // Two that can be seen, or one, and one that lies below something.
    TileList ThreeWithCovered() const
    {
        for (const TileItem* first : highlights) {
            const int kind = first->Data.TileID;
            TileList same = OfKind(kind);
            std::erase(same, restored);
            if (same.empty() || after.Rack().CountOf(kind) == 0)
                continue;
            // With one A in the rack, an A in sight and another under a B, the taps are B, A, A.
            // If the upper tile is itself the A in sight, two taps do.
            for (TileItem* upper : highlights)
                for (TileItem* lower : FreedBy(*upper, after))
                    if (lower->Data.TileID == kind)
                        return same[0] == upper ? TileList{upper, lower} : TileList{upper, lower, same[0]};
        }
        return {};
    }

    TileList PairAfterOneTake() const
    {
        for (TileItem* taken : highlights) {
            if (taken == restored)
                continue;
            const Picture picture(after, rack, highlights, taken);
            if (picture.eliminatable.empty())
                continue;
            // A three of the taken tile's own kind is preferred, since that tap already counts
            // towards it.
            const bool isOwn =
                std::ranges::find(picture.eliminatable, taken->Data.TileID) != picture.eliminatable.end();
            const int kind = isOwn ? taken->Data.TileID : picture.eliminatable[0];
            if (kind == UndoKind() || after.Rack().CountOf(kind) == 0)
                continue;
            for (TileItem* partner : picture.candidates) // those in sight come first
                if (partner->Data.TileID == kind)
                    return {taken, partner};
        }
        return {};
    }

    const LevelRun& now;
    LevelRun after;
    Random& random;
    TileItem* restored = nullptr;
    TileList highlights;
    TileList rack;
};

} // namespace

bool IsValidUndoHintTile(const TileItem& tile)
{
    return !tile.IsDestroyed && tile.Data.AttachID == Attach::None;
}

TileList FindUndoHint(LevelRun& run, Random& random)
{
    const int free = FreeSlots(run);
    const TileList rack = RackTiles(run);
    if (free < 1 || free > 2 || !run.HasManualUndoCandidate() ||
        !GetEliminatableIds(rack, OpenTiles(run), free).empty())
        return {};
    // With only one slot free this tap would use it up, so the trial is made for two.
    if (free == 2) { // one more tap may do it without help
        const TileList highlights = Highlights(run);
        for (TileItem* tile : highlights)
            if (!Picture(run, rack, highlights, tile).eliminatable.empty())
                return {};
    }
    Search search(run, random);
    TileList tiles = search.Find();
    // Number finds the same tile in the real run; the copy, and its tiles with it, goes away with
    // search.
    for (TileItem*& tile : tiles)
        tile = &run.Tiles()[static_cast<size_t>(tile->Number)];
    return tiles;
}
