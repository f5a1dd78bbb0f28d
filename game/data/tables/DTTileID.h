#pragma once

#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct TileData {
    int ID = 0;
    std::string TileName;
    int TileUnlockLevel = 0;
    int TilePrice = 0; // below 1: everybody owns it
    int TileSort = 0;

    FIELDS(TileData, void, ID, TileName, TileUnlockLevel, TilePrice, TileSort)
};

// The skins that tiles can wear.
struct DTTileID : Table<DTTileID> {
    std::vector<TileData> TileDatas;

    std::vector<TileData> Sorted() const; // as they are shown
    const TileData* GetData(int id) const;
    bool IsOwn(int id) const;
    static int TileEqual(const TileData& a, const TileData& b) { return a.TileSort - b.TileSort; }

    FIELDS(DTTileID, void, TileDatas)
};
