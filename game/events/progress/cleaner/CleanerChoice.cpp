/*
 * Picks up to two threes of equal tiles for the robot. The board is first reduced to its usable
 * tiles, layer by layer from the top; from these and the rack comes a list of kinds in order of
 * preference. ChooseTilesToClean then walks this list and gathers three tiles for each kind until
 * it has two full threes. It changes neither board nor rack, and the result may hold two threes,
 * one or none.
 */
#include "game/events/progress/cleaner/CleanerChoice.h"

#include "game/framework/Log.h"

#include <algorithm>

namespace {

constexpr size_t Most = 2;

struct Kind {
    int tileId;
    int count = 0;
};

// The tiles of each layer that may be taken, the upper layer first.
std::vector<TileList> LayersFromTop(const TileMap& board)
{
    std::vector<const TileMap::Layer*> layers;
    for (const TileMap::Layer& layer : board.Layers())
        layers.push_back(&layer);
    std::ranges::stable_sort(layers, std::greater(), &TileMap::Layer::Number);
    std::vector<TileList> tiles;
    for (const TileMap::Layer* layer : layers) {
        TileList usable;
        for (int cell : layer->Taken)
            if (TileItem* tile = layer->Tiles[static_cast<size_t>(cell)]; !tile->IsMysteryTile())
                usable.push_back(tile);
        // Layers without a usable tile are dropped, so front() of each list that is returned is
        // valid, and the first list may come from a lower layer.
        if (!usable.empty())
            tiles.push_back(std::move(usable));
    }
    return tiles;
}

// Those with the fewest tiles first; of equal ones the first that is met.
std::vector<Kind> KindsOf(const TileList& tiles)
{
    std::vector<Kind> kinds;
    for (const TileItem* tile : tiles) {
        auto known = std::ranges::find(kinds, tile->Data.TileID, &Kind::tileId);
        if (known == kinds.end())
            known = kinds.insert(known, {tile->Data.TileID});
        ++known->count;
    }
    // The sort is stable, which keeps equal counts in the order in which the kinds were met.
    std::ranges::stable_sort(kinds, {}, &Kind::count);
    return kinds;
}

// What the robot would like best, which may be the same kind twice, then all others: some may lack tiles that can be
// taken.
std::vector<int> KindsByPreference(const LevelRun& run, const std::vector<TileList>& layers)
{
    std::vector<int> wanted;
    if (!layers.empty()) {
        const std::vector<Kind> onTop = KindsOf(layers.front());
        wanted.push_back(onTop.front().tileId);
        // The second wish is the runner-up on top if it ties with the first or if there is no
        // other layer, else the rarest kind of the next layer. Counts A1 B1 give A, B; counts A1
        // B3 above a layer where C is rarest give A, C. If A is rarest there too, A stands in the
        // list twice.
        if (onTop.size() > 1 && (onTop[1].count == onTop[0].count || layers.size() == 1))
            wanted.push_back(onTop[1].tileId);
        else if (layers.size() > 1)
            wanted.push_back(KindsOf(layers[1]).front().tileId);
    }
    const auto want = [&wanted](int tileId) {
        if (std::ranges::find(wanted, tileId) == wanted.end())
            wanted.push_back(tileId);
    };
    for (const TileList& layer : layers)
        for (const TileItem* tile : layer)
            want(tile->Data.TileID);
    for (const ChooseBar::Group& group : run.Rack())
        want(group.TileID);
    return wanted;
}

} // namespace

std::vector<TileList> ChooseTilesToClean(const LevelRun& run)
{
    const std::vector<TileList> layers = LayersFromTop(run.Board());
    std::vector<int> kinds = KindsByPreference(run, layers);
    const std::vector<int> again = kinds; // when nothing else is left
    // Walking the list twice lets a kind give a second three: if six tiles of one kind are all
    // there is, the second round finds the other three.
    kinds.insert(kinds.end(), again.begin(), again.end());
    std::vector<TileList> threes;
    for (int tileId : kinds) {
        TileList three;
        const auto take = [&](TileItem* tile) {
            // Looking at the first three is enough, since the loop ends as soon as there are two.
            const bool isTaken = !threes.empty() && std::ranges::find(threes.front(), tile) != threes.front().end();
            if (three.size() < 3 && tile->Data.TileID == tileId && !isTaken)
                three.push_back(tile);
        };
        // Tiles in the rack are taken first, then those of the layers from the top down. With two
        // in the rack, one from the board completes the three.
        if (const ChooseBar::Group* group = run.Rack().Find(tileId))
            std::ranges::for_each(group->Tiles, take);
        for (const TileList& layer : layers)
            std::ranges::for_each(layer, take);
        if (three.size() == 3)
            threes.push_back(std::move(three));
        if (threes.size() == Most)
            break;
    }
    if (threes.size() < Most)
        Log::Info("未选出花色二");
    else if (threes.front().front()->Data.TileID == threes.back().front()->Data.TileID)
        Log::Info("花色一和花色二相同");
    return threes;
}
