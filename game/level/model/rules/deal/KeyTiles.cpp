/*
 * Picks key tiles from the board in groups of three of one kind, without changing them. Each group
 * follows its own row of Rules: a layer is drawn, the first tile is sought from there, and two
 * more of its kind are added at random. Tiles already chosen are left out for later groups. The
 * result always holds whole threes, perhaps fewer than asked for.
 */
#include "game/level/model/rules/deal/KeyTiles.h"

#include "game/framework/Log.h"

#include <algorithm>

namespace {

// Where the first tile of a group is looked for.
struct GroupRule {
    int chance = 0; // in a hundred, that it is on the likely layer
    int likelyLayer = 0;
    int otherLayer = 0;
    bool avoidsFirstKind = false;
    bool hasOpenTile = false;
};
// The first group starts on layer 1 with 80 in a hundred, otherwise on layer 2. The number of rows
// also limits the groups, here to nine tiles.
constexpr GroupRule Rules[] = {{80, 1, 2, false, true}, {70, 2, 1}, {60, 3, 2, true}};

// Plain tiles of kinds that have three of them.
TileList Candidates(const TileMap& board, const TileList& chosen)
{
    TileList plain;
    for (TileItem& tile : board)
        if (tile.Data.AttachID == Attach::None && std::ranges::find(chosen, &tile) == chosen.end())
            plain.push_back(&tile);
    TileList candidates = plain;
    std::erase_if(candidates, [&](const TileItem* tile) {
        // Counts in plain, not in candidates, because that list is changing while tiles are erased
        // from it.
        return std::ranges::count(plain, tile->Data.TileID, [](const TileItem* t) { return t->Data.TileID; }) < 3;
    });
    return candidates;
}

// On this layer or the next one above; else on the next one below.
TileItem* FindTileFromLayerDual(const TileList& candidates, int startLayer)
{
    auto rank = [&](const TileItem* tile) {
        const int layer = tile->Data.Layer;
        // The 1000 puts lower layers behind all higher ones. From layer 2, layers 2, 3, 1 and 0
        // rank 0, 1, 1001 and 1002. Among equals the first in the list wins.
        return layer >= startLayer ? layer - startLayer : 1000 + startLayer - layer;
    };
    const auto best = std::ranges::min_element(candidates, {}, rank);
    return best == candidates.end() ? nullptr : *best;
}

} // namespace

TileList PlinketUtil::RandomKeyTilesByGroup(const TileMap& board, int totalKeyNum, Random& random)
{
    TileList chosen;
    // The division rounds down: 7 keys make two groups, and fewer than 3 make none.
    for (int group = 0; group < std::min<int>(totalKeyNum / 3, std::size(Rules)); ++group) {
        const GroupRule& rule = Rules[group];
        TileList candidates = Candidates(board, chosen);
        if (rule.avoidsFirstKind && !chosen.empty()) {
            TileList others = candidates;
            std::erase_if(others, [&](const TileItem* t) { return t->Data.TileID == chosen[0]->Data.TileID; });
            // When only the first group's kind is left, it is used again rather than giving up the
            // group.
            if (!others.empty())
                candidates = std::move(others);
        }
        TileItem* first =
            FindTileFromLayerDual(candidates, random.Range(0, 100) < rule.chance ? rule.likelyLayer : rule.otherLayer);
        if (!first)
            break;
        // Candidates come only from kinds with at least three tiles, so at least two remain here
        // for the indexes 0 and 1 below.
        std::erase_if(candidates,
                      [&](const TileItem* t) { return t == first || t->Data.TileID != first->Data.TileID; });
        random.Shuffle(candidates);
        // Comes after the shuffle and keeps its order within both halves, so the choice stays
        // random but uncovered tiles go first. If there are none, covered ones are taken.
        if (rule.hasOpenTile)
            std::ranges::stable_partition(candidates, [](const TileItem* tile) { return !tile->IsBeCover(); });
        chosen.insert(chosen.end(), {first, candidates[0], candidates[1]});
    }
    Log::Info("RandomKeyTilesByGroup=====需要生成 ：{0} 共生成 {1} 个钥匙块 =====", totalKeyNum, chosen.size());
    return chosen;
}
