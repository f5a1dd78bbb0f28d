#pragma once

#include "game/data/tables/DataTableManager.h"

#include <vector>

struct TileColorUnlockData {
    int ColorID = 0;
    int UnlockLevel = 0;

    FIELDS(TileColorUnlockData, void, ColorID, UnlockLevel)
};

// The kinds of fruit that come in later levels.
struct DTLevelColorUnlock : Table<DTLevelColorUnlock> {
    std::vector<::TileColorUnlockData> TileColorUnlockData;

    std::vector<int> GetUnlockColorsByLevel(int level) const; // none unless the tiles show fruit

    FIELDS(DTLevelColorUnlock, void, TileColorUnlockData)
};
