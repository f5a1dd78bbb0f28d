/*
 * Describes booster rows with their ids, unlock level and price as a plain list, without any
 * lookups of its own.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct PropData {
    int ID = 0;
    std::string Prop;
    std::string PropID;
    int PropUnlockLevel = 0;
    int PropPrice = 0;

    FIELDS(PropData, void, ID, Prop, PropID, PropUnlockLevel, PropPrice)
};

// The boosters as designers see them.
struct DTPropID : Table<DTPropID> {
    std::vector<PropData> PropDatas;

    FIELDS(DTPropID, void, PropDatas)
};
