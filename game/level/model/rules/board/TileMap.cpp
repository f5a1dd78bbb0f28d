/*
 * Keeps the board's tiles by layer and cell together with their cover links. Put and Remove update
 * both sides of each link, so TileItem::IsBeCover can answer from the tile's own list. Swap and
 * Rearrange move tiles among places that are already taken. In each layer, Taken and Tiles must
 * change together, because walks follow Taken and use the pointers without a check.
 */
#include "game/level/model/rules/board/TileMap.h"

#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/board/PlinketCoverLinkUtil.h"

#include <algorithm>

TileMap::Layer* TileMap::FindLayer(int number)
{
    const auto found = std::find_if(layers.begin(), layers.end(), [&](const Layer& l) { return l.Number == number; });
    return found == layers.end() ? nullptr : &*found;
}

TileItem* TileMap::Find(TilePlace place) const
{
    const Layer* layer = const_cast<TileMap*>(this)->FindLayer(place.Layer);
    return layer && place.MapID >= 0 && place.MapID < CellSet::Capacity ? layer->Tiles[static_cast<size_t>(place.MapID)]
                                                                        : nullptr;
}

// The layer must have been added and the cell must be free. Old links are dropped and built anew
// from the tiles present now, so tiles may be put in any order.
void TileMap::Put(TileItem& tile)
{
    const TilePlace place = tile.Data.Place();
    tile.Data.CoverIndexs.clear();
    tile.Data.BeCoverIndexs.clear();
    const CellSet& touching = PlinketUtil::CellsTouching(place.MapID);
    for (Layer& other : layers) {
        // Tiles of the same layer never cover each other, so this layer only stores the tile.
        if (other.Number == place.Layer) {
            other.Taken.Add(place.MapID);
            other.Tiles[static_cast<size_t>(place.MapID)] = &tile;
            continue;
        }
        for (int cell : other.Taken& touching) {
            TileItem& neighbour = *other.Tiles[static_cast<size_t>(cell)];
            TileItem& lower = other.Number < place.Layer ? neighbour : tile;
            TileItem& upper = &lower == &tile ? neighbour : tile;
            PlinketCoverLinkUtil::AddCoverIndexLink(upper, lower.Data.Place());
            PlinketCoverLinkUtil::AddBeCoverIndexLink(lower, upper.Data.Place());
        }
    }
    ++count;
}

// The tile must be on the board, as its layer is used without a check. Its own links tell which
// neighbours have to forget it.
void TileMap::Remove(TileItem& tile)
{
    const TilePlace place = tile.Data.Place();
    Layer& layer = *FindLayer(place.Layer);
    layer.Taken.Remove(place.MapID);
    layer.Tiles[static_cast<size_t>(place.MapID)] = nullptr;
    for (TilePlace lower : tile.Data.CoverIndexs)
        if (TileItem* covered = Find(lower))
            std::erase(covered->Data.BeCoverIndexs, place);
    for (TilePlace upper : tile.Data.BeCoverIndexs)
        if (TileItem* covering = Find(upper))
            std::erase(covering->Data.CoverIndexs, place);
    --count;
}

// Links name places, so those of the neighbours stay true.
void TileMap::Swap(TileItem& a, TileItem& b)
{
    std::swap(a.Data.Layer, b.Data.Layer);
    std::swap(a.Data.MapID, b.Data.MapID);
    std::swap(a.Data.CoverIndexs, b.Data.CoverIndexs);
    std::swap(a.Data.BeCoverIndexs, b.Data.BeCoverIndexs);
    // Both cells stay taken, so only the pointers change. If a at layer 1 covered b at layer 0, b
    // now has a's old list, which names the place where a lies now.
    for (TileItem* tile : {&a, &b})
        FindLayer(tile->Data.Layer)->Tiles[static_cast<size_t>(tile->Data.MapID)] = tile;
}

void TileMap::Rearrange(const TileList& order)
{
    std::vector<TilePlace> places;
    for (const TileItem& tile : *this)
        places.push_back(tile.Data.Place());
    // Each step settles place i for good, provided no tile appears twice. From A B C to C A B:
    // swapping A and C gives C B A, then swapping B and A gives C A B. All tiles in order must be
    // on the board; if it is shorter, the remaining tiles fill the places left over.
    for (size_t i = 0; i < order.size(); ++i)
        if (TileItem* there = Find(places[i]); there != order[i])
            Swap(*there, *order[i]);
}
