#pragma once

#include "game/data/tables/DataTableManager.h"

#include <vector>

struct LevelType {
    int ModeID = 0;
    int StarNum = 0;
    int CoinNum = 0;       // for a win
    int ADButton = 0;      // 1: an advertisement multiplies them
    int CoinsTimesNum = 0; // by this

    FIELDS(LevelType, void, ModeID, StarNum, CoinNum, ADButton, CoinsTimesNum)
};

// What a win of each kind of level pays.
struct DTLevelTypeID : Table<DTLevelTypeID> {
    std::vector<LevelType> LevelTypes;

    const LevelType* GetLevelTypeData(int type) const; // or that of the usual kind

    FIELDS(DTLevelTypeID, void, LevelTypes)
};
