#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/framework/TotalItemData.h"

#include <vector>

// Every item that a table may name, also those that stand for a background, a tile skin or a portrait.
struct DTTotalItemType : Table<DTTotalItemType> {
    std::vector<::TotalItemData> TotalItemData;

    bool ContainData(int id) const { return Find(id); }
    ::TotalItemData GetData(int id) const; // none, with a message, for an id that is not there
    const ::TotalItemData* Find(int id) const;

    FIELDS(DTTotalItemType, void, TotalItemData)
};
