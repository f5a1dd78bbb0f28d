/*
 * Turns plain tiles of one kind into gold, in a number divisible by three, and then hides open
 * gold under other tiles. ReplaceWithGoldTile picks the kind, recolours its tiles and passes
 * surplus open ones to Hide. Places never change, only what lies on them, so a cell that was
 * covered stays covered throughout.
 */
#include "game/level/model/rules/deal/GoldTileUtil.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/board/TileItem.h"

#include <algorithm>

namespace {

// Tiles with an attachment or marked as a roadblock are neither turned to gold nor traded for it.
bool IsPlain(const TileInfo& tile)
{
    return tile.AttachID == Attach::None && !tile.IsDdaRoadblockTile;
}

// The kinds, the commonest first.
std::vector<int> KindsByCount(Plinket_LevelData& level)
{
    std::vector<std::pair<int, int>> counts;
    level.EachTile([&](int, int, const TileInfo& tile) {
        const auto known = std::ranges::find(counts, tile.TileID, &std::pair<int, int>::first);
        if (known == counts.end())
            counts.emplace_back(tile.TileID, 1);
        else
            ++known->second;
    });
    // The sort is stable, so kinds with equal counts stay in the order in which the level first
    // shows them.
    std::ranges::stable_sort(counts, std::greater(), &std::pair<int, int>::second);
    std::vector<int> kinds;
    for (auto [kind, count] : counts)
        kinds.push_back(kind);
    return kinds;
}

std::vector<TilePlace> PlainTilesOf(int kind, Plinket_LevelData& level)
{
    std::vector<TilePlace> places;
    level.EachTile([&](int layer, int cell, const TileInfo& tile) {
        if (tile.TileID == kind && IsPlain(tile))
            places.push_back({layer, cell});
    });
    return places;
}

// Changes places with the first plain tile that is covered; stays where it is when there is none.
void Hide(TilePlace gold, Plinket_LevelData& level)
{
    // Only kind and attachment are traded; the other fields belong to the place and stay.
    TileInfo& open = level.AllLayerTileDict[gold.Layer][gold.MapID];
    bool isHidden = false;
    level.EachTile([&](int layer, int cell, TileInfo& tile) {
        // The walk goes on after a trade, so isHidden makes the remaining calls do nothing.
        if (isHidden || tile.TileID == GoldTileUtil::GoldTileID || !IsPlain(tile) ||
            !PlinketUtil::IsBeCover(layer, cell, level))
            return;
        std::swap(open.TileID, tile.TileID);
        std::swap(open.AttachID, tile.AttachID);
        isHidden = true;
    });
}

} // namespace

int GoldTileUtil::ReplaceWithGoldTile(Plinket_LevelData& level, Random& random)
{
    std::vector<TilePlace> gold;
    for (int kind : KindsByCount(level))
        if (gold = PlainTilesOf(kind, level); gold.size() >= 3) {
            Log::Info("要替换的图案是：{0}", kind);
            break;
        }
    // Eight tiles become six, and the last two keep their kind. When no kind had three, the one or
    // two left from the last try are cut to none.
    gold.resize(gold.size() / 3 * 3);

    std::vector<TilePlace> open;
    for (TilePlace place : gold) {
        TileInfo& tile = level.AllLayerTileDict[place.Layer][place.MapID];
        tile.TileID = GoldTileID;
        tile.AttachID = GoldAttachID;
        if (!PlinketUtil::IsBeCover(place.Layer, place.MapID, level))
            open.push_back(place);
    }
    const auto mostOpen = static_cast<size_t>(random.Range(0, 5));
    // Take has to remove the place it returns, or the loop would not end. When Hide finds no
    // partner, the tile stays open, so more than mostOpen can remain.
    while (open.size() > mostOpen)
        Hide(random.Take(open), level);
    return static_cast<int>(gold.size());
}
