/*
 * Turns a level with open tiles into one where each tile has a kind. Tile counts are first brought
 * to multiples of three, then roadblocks take their tiles, then Dealer fills the rest, either band
 * by band or over the whole board, and gold comes last. The steps share the level itself: a tile
 * is open as long as its TileID passes IsNeedRandom, so each step finds only what the earlier ones
 * left. The two small level edits at the end stand apart from the deal.
 */
#include "game/level/model/rules/deal/PlinketDeal.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/deal/GoldTileUtil.h"
#include "game/level/model/rules/deal/Roadblocks.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/model/rules/difficulty/DdaStreakConstants.h"

#include <algorithm>
#include <climits>
#include <map>

namespace {

using Cells = std::vector<TileInfo*>;

bool Contains(const std::vector<int>& list, int number)
{
    return std::ranges::find(list, number) != list.end();
}

void AddNew(std::vector<int>& list, int number)
{
    if (!Contains(list, number))
        list.push_back(number);
}

std::vector<int> Without(std::vector<int> list, const std::vector<int>& some)
{
    std::erase_if(list, [&](int number) { return Contains(some, number); });
    return list;
}

// A tile that could never make a three would stay for ever: surplus ones of a fixed kind are dealt with the others, and
// what is then too much is left out, where it is seen the least.
void MakeThrees(Plinket_LevelData& level)
{
    // Seven tiles of kind 5 and four open ones: one 5 is opened, which makes five open, and two of
    // those are then removed, leaving six and three.
    std::map<int, Cells> fixed;
    int dealt = 0;
    level.EachTile([&](int, int, TileInfo& tile) {
        if (PlinketUtil::IsNeedRandom(tile.TileID))
            ++dealt;
        else
            fixed[tile.TileID].push_back(&tile);
    });
    for (auto& [kind, tiles] : fixed)
        for (; tiles.size() % 3 > 0; tiles.pop_back(), ++dealt)
            tiles.back()->TileID = static_cast<int>(TileMoveDirectionType::None);
    if (dealt % 3 == 0)
        return;
    Log::Warning("[Plinket] {0} tiles make no three and are left out", dealt % 3);
    // The places are gathered first and removed afterwards, so that the board does not change
    // while EachTile walks it.
    std::vector<std::pair<int, int>> places;
    level.EachTile([&](int layer, int cell, TileInfo& tile) {
        if (PlinketUtil::IsNeedRandom(tile.TileID))
            places.emplace_back(layer, cell);
    });
    // Pairs sort by layer and then by cell, so the tiles of the lowest layer go first.
    std::sort(places.begin(), places.end());
    for (int i = 0; i < dealt % 3; ++i)
        level.AllLayerTileDict[places[static_cast<size_t>(i)].first].Remove(places[static_cast<size_t>(i)].second);
}

class Dealer {
public:
    Dealer(Plinket_LevelData& level, const DealSettings& settings, const std::vector<int>& roadblocks, Random& random)
        : level(level), random(random)
    {
        const int taken = static_cast<int>(roadblocks.size());
        // Roadblocks count towards the level's number of kinds, so they are taken off here. With a
        // total of 20, three roadblocks and a skin other than fruit, 17 is cut to 12. At least one
        // kind always remains as the aim.
        target = std::max(level.TotalItemNum - taken, 1);
        if (!settings.IsFruitSkin)
            target = std::min(target, std::max(15 - taken, 1));
        for (int kind : level.TileItemArray)
            if (kind >= 2 && !DdaConstants::IsSpecialTile(kind) && (settings.IsFruitSkin || kind <= 16))
                AddNew(kinds, kind);
        // A roadblock's kind must not be dealt elsewhere, or its three tiles would no longer be
        // the only ones of that kind.
        kinds = Without(kinds, roadblocks);
        extra = settings.SkinKinds;
        extra.insert(extra.end(), settings.UnlockColors.begin(), settings.UnlockColors.end());
        extra = Without(extra, roadblocks);
    }

    void DealBands();
    void DealWhole();

private:
    Cells CellsBetween(int firstLayer, int lastLayer);
    void Deal(const Cells& cells, std::vector<int> ids);
    std::vector<int> ChooseForBand(int count, const std::vector<int>& recent);

    Plinket_LevelData& level;
    Random& random;
    int target = 1;
    std::vector<int> kinds; // that the level wants
    std::vector<int> extra; // that may be added
};

Cells Dealer::CellsBetween(int firstLayer, int lastLayer)
{
    Cells cells;
    level.EachTile([&](int layer, int, TileInfo& tile) {
        if (layer >= firstLayer && layer <= lastLayer && PlinketUtil::IsNeedRandom(tile.TileID))
            cells.push_back(&tile);
    });
    return cells;
}

// Needs at least as many ids as cells. Callers pass whole threes for a cell count that divides by
// three, so that no three is cut off at the end.
void Dealer::Deal(const Cells& cells, std::vector<int> ids)
{
    random.Shuffle(ids);
    for (size_t i = 0; i < cells.size(); ++i)
        cells[i]->TileID = ids[i];
}

// The recent ones are those that the band below did without: they come first.
std::vector<int> Dealer::ChooseForBand(int count, const std::vector<int>& recent)
{
    // With kinds 2 to 5 and a band that used 2 and 3, the next band of three kinds gets 4 and 5
    // and then one of 2 and 3. The count must not exceed the number of kinds, or the refill would
    // run empty; no kind is chosen twice.
    std::vector<int> chosen, choice = recent.empty() ? kinds : recent;
    while (static_cast<int>(chosen.size()) < count) {
        if (choice.empty())
            choice = Without(kinds, chosen);
        chosen.push_back(random.Take(choice));
    }
    return chosen;
}

void Dealer::DealBands()
{
    // Too few kinds are filled up from the extra ones until the target or the end of the supply;
    // too many are cut down at random.
    for (std::vector<int> more = Without(extra, kinds); static_cast<int>(kinds.size()) < target && !more.empty();)
        kinds.push_back(random.Take(more));
    if (static_cast<int>(kinds.size()) > target) {
        random.Shuffle(kinds);
        kinds.resize(static_cast<size_t>(target));
    }
    std::vector<TileLevelRandomLayerData> bands = level.TileLevelRandomLayerDataList;
    // ChooseForBand looks back at the band before, so the bands must run from the lowest layer
    // upwards.
    std::ranges::stable_sort(bands, {}, &TileLevelRandomLayerData::Layer1);
    Cells waiting; // they make no three yet
    std::vector<int> recent;
    for (const TileLevelRandomLayerData& band : bands) {
        // Cells that waited go to the front and are dealt first. They are still open, so a band
        // that overlaps the last one finds them again, hence the search for duplicates.
        Cells cells = std::exchange(waiting, {});
        for (TileInfo* cell : CellsBetween(band.Layer1, band.Layer2))
            if (std::ranges::find(cells, cell) == cells.end())
                cells.push_back(cell);
        const size_t triples = cells.size() / 3;
        // Each chosen kind needs a three of its own, so a band never gets more kinds than it has
        // threes. When nothing can be dealt, all its cells wait for the next band.
        const int count = std::min({band.TileTypeNum, static_cast<int>(triples), static_cast<int>(kinds.size())});
        if (count < 1) {
            waiting = std::move(cells);
            continue;
        }
        // Of 11 cells, nine are dealt and two wait. The tail must be saved before the resize drops
        // it.
        waiting.assign(cells.begin() + static_cast<std::ptrdiff_t>(triples * 3), cells.end());
        cells.resize(triples * 3);
        const std::vector<int> chosen = ChooseForBand(count, recent);
        std::vector<int> ids;
        // Going round the chosen kinds keeps their shares even: seven threes of three kinds are
        // split 3, 2 and 2.
        for (size_t triple = 0; triple < triples; ++triple)
            ids.insert(ids.end(), 3, chosen[triple % chosen.size()]);
        Deal(cells, std::move(ids));
        recent = Without(kinds, chosen);
    }
    // Picks up what no band covered and what still waits after the last one. The bands dealt in
    // threes, so this number divides by three as well.
    const Cells rest = CellsBetween(INT_MIN, INT_MAX);
    std::vector<int> ids;
    while (ids.size() < rest.size())
        ids.insert(ids.end(), 3, random.Choose(kinds));
    Deal(rest, std::move(ids));
}

// Kinds that lie on the board already are used as well.
void Dealer::DealWhole()
{
    std::vector<int> all;
    level.EachTile([&](int, int, TileInfo& tile) {
        if (tile.TileID >= 2 && !tile.IsDdaRoadblockTile)
            AddNew(all, tile.TileID);
    });
    for (int kind : kinds)
        AddNew(all, kind);
    const Cells cells = CellsBetween(INT_MIN, INT_MAX);
    std::vector<int> ids, bag = all, more = Without(extra, all);
    while (ids.size() < cells.size()) {
        if (bag.empty())
            bag = all;
        // The length of the list also grows with each three dealt, so new kinds can join only at
        // the start. With four kinds and a target of six, the first two threes bring new kinds,
        // the next four empty the bag, and the refilled bag holds the first four kinds twice and
        // the two new ones once.
        const bool addsKind = static_cast<int>(all.size()) < target && !more.empty();
        const int kind = random.Take(addsKind ? more : bag);
        all.push_back(kind); // a kind that was dealt once comes again more easily
        ids.insert(ids.end(), 3, kind);
    }
    Deal(cells, std::move(ids));
}

} // namespace

int PlinketUtil::GetNewData(Plinket_LevelData& level, const DealSettings& settings, Random& random)
{
    MakeThrees(level);
    bool isDealt = false;
    level.EachTile([&](int, int, TileInfo& tile) {
        if (!IsNeedRandom(tile.TileID))
            return;
        isDealt = true;
        // The open TileID also carries the tile's direction. It must be saved before roadblocks
        // and deal write a kind over it.
        tile.MoveIndex = static_cast<TileMoveDirectionType>(tile.TileID);
    });
    if (!isDealt)
        return 0;
    const std::vector<int> roadblocks = TryLockDdaRoadblocks(level, settings, random);
    // What counts is the number of roadblocks really laid, which may be lower than the tier asked
    // for.
    const int tier = static_cast<int>(roadblocks.size());
    if (settings.DdaTier > 0 && settings.DdaBaseTypeCount > 0)
        level.TotalItemNum = DdaStreakConstants::ComputeFinalTypeCount(settings.DdaBaseTypeCount, tier);
    // The dealer reads TotalItemNum when it is built, so the new total has to be set by now.
    Dealer dealer(level, settings, roadblocks, random);
    if (level.TileLevelRandomLayerDataList.empty())
        dealer.DealWhole();
    else
        dealer.DealBands();
    level.GoldTileCount = settings.HasGoldTiles ? GoldTileUtil::ReplaceWithGoldTile(level, random) : 0;
    return tier;
}

void PlinketUtil::ApplyTypeReduce(Plinket_LevelData& level, int reduceTypeNum, int typeCountMin)
{
    if (reduceTypeNum <= 0)
        return;
    // With 12 kinds, 3 to take away, a minimum of 10 and 60 tiles, 10 remain. With 24 tiles only 8
    // do, since there are no more threes than that; a minimum above the present total never raises
    // it.
    level.TotalItemNum = std::min(
        {std::max(typeCountMin, level.TotalItemNum - reduceTypeNum), level.TotalItemNum, level.TotalCount() / 3});
    if (static_cast<int>(level.TileItemArray.size()) > level.TotalItemNum) {
        // Sorted first, so the kinds with the lowest numbers are the ones that stay.
        std::ranges::sort(level.TileItemArray);
        level.TileItemArray.resize(static_cast<size_t>(level.TotalItemNum));
    }
}

void PlinketUtil::Strip(Plinket_LevelData& level, int attachID)
{
    level.EachTile([attachID](int, int, TileInfo& tile) {
        if (tile.AttachID == attachID)
            tile.AttachID = Attach::None;
    });
}
