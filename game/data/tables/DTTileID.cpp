/*
 * Finds tile skins by id and gives a sorted copy, leaving the table's own order alone.
 */
#include "game/data/tables/DTTileID.h"

#include "game/data/tables/Rows.h"

#include <algorithm>

std::vector<TileData> DTTileID::Sorted() const
{
    std::vector<TileData> tiles = TileDatas;
    // Tiles with an equal TileSort keep their table order.
    std::stable_sort(tiles.begin(), tiles.end(),
                     [](const TileData& a, const TileData& b) { return TileEqual(a, b) < 0; });
    return tiles;
}

const TileData* DTTileID::GetData(int id) const
{
    return FindRow(TileDatas, &TileData::ID, id);
}

bool DTTileID::IsOwn(int id) const
{
    const TileData* row = GetData(id);
    // An unknown id counts as not owned.
    return row && row->TilePrice < 1;
}
