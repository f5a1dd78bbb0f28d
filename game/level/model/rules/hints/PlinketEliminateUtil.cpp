/*
 * Counts each kind in the rack and among other tiles, and weighs what its threes need against the
 * free slots. The helpers further down read the lists for this from a run without changing it, and
 * point to that run's own tiles.
 */
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"

#include <algorithm>

namespace {

struct CountData {
    int kind = 0;
    int InChoose = 0;
    int InList = 0;

    int Total() const { return InChoose + InList; }
    int Need() const { return InChoose == 0 ? 3 : PlinketBarUtil::NeedFromBoard(InChoose); } // for its first three
};

std::vector<CountData> Count(PlinketEliminateUtil::Tiles chooseList, PlinketEliminateUtil::Tiles candidateList)
{
    std::vector<CountData> counts;
    auto of = [&](const TileItem* tile) -> CountData& {
        // A list keeps the order of first appearance, rack kinds first. The reference holds only
        // until the next new kind is added, so it is used at once.
        const auto known = std::ranges::find(counts, tile->Data.TileID, &CountData::kind);
        return known == counts.end() ? counts.emplace_back(CountData{tile->Data.TileID}) : *known;
    };
    for (const TileItem* tile : chooseList)
        ++of(tile).InChoose;
    for (const TileItem* tile : candidateList)
        ++of(tile).InList;
    return counts;
}

} // namespace

namespace PlinketEliminateUtil {

std::vector<int> GetEliminatableIds(Tiles chooseList, Tiles candidateList, int freeSlots)
{
    std::vector<int> ids;
    // Each kind is measured against all the slots, so two may be named though there is room for
    // one. Negative slots count as none.
    for (const CountData& count : Count(chooseList, candidateList))
        if (count.Total() >= 3 && count.Need() <= std::min(std::max(freeSlots, 0), count.InList))
            ids.push_back(count.kind);
    return ids;
}

std::vector<int> GetEliminatableIds(Tiles chooseList, Tiles candidateList, int freeSlots, int& groupCount)
{
    std::vector<std::pair<int, int>> groups; // what each needs, and its kind
    // Tiles in the rack make only the first three cheaper: six tiles, two of them in the rack,
    // give two threes, the second at the full 3.
    for (const CountData& count : Count(chooseList, candidateList))
        for (int three = 0; three < count.Total() / 3; ++three)
            groups.emplace_back(three == 0 ? count.Need() : 3, count.kind);
    std::ranges::stable_sort(groups, {}, &std::pair<int, int>::first);
    std::vector<int> ids;
    groupCount = 0;
    for (auto [need, kind] : groups) {
        // Needs of 1, 2 and 3 with four slots make two threes: one slot is left after them, too
        // few for the last.
        if ((freeSlots -= need) < 0)
            break;
        ++groupCount;
        if (std::ranges::find(ids, kind) == ids.end())
            ids.push_back(kind);
    }
    return ids;
}

int FreeSlots(const LevelRun& run)
{
    return run.TileCellNum() - PlinketBarUtil::CountChooseTotal(run.Rack(), true);
}

TileList RackTiles(const LevelRun& run)
{
    TileList tiles;
    for (const ChooseBar::Group& group : run.Rack())
        tiles.insert(tiles.end(), group.Tiles.begin(), group.Tiles.end());
    return tiles;
}

TileList OpenTiles(const LevelRun& run)
{
    TileList tiles;
    for (TileItem& tile : run.Board())
        if (!tile.IsBeCover())
            tiles.push_back(&tile);
    return tiles;
}

TileList FreedBy(const TileItem& tile, const LevelRun& run)
{
    TileList freed;
    // This tile is itself one of the covers, so a count of one leaves no other. Each place listed
    // must still hold a tile on the board.
    for (TilePlace place : tile.Data.CoverIndexs)
        if (TileItem* lower = run.Board().Find(place); lower->Data.BeCoverIndexs.size() == 1)
            freed.push_back(lower);
    return freed;
}

} // namespace PlinketEliminateUtil
