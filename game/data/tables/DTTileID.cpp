#include "game/data/tables/DTTileID.h"

#include <algorithm>

std::vector<TileData> DTTileID::Sorted() const
{
    std::vector<TileData> tiles = TileDatas;
    std::stable_sort(tiles.begin(), tiles.end(),
                     [](const TileData& a, const TileData& b) { return TileEqual(a, b) < 0; });
    return tiles;
}

const TileData* DTTileID::GetData(int id) const
{
    for (const TileData& row : TileDatas)
        if (row.ID == id)
            return &row;
    return nullptr;
}

bool DTTileID::IsOwn(int id) const
{
    const TileData* row = GetData(id);
    return row && row->TilePrice < 1;
}
