#pragma once

#include "game/data/tables/DataTableManager.h"

#include <vector>

// When something of an event waits over the rack, and when the next one comes.
struct LadybugConfig : Table<LadybugConfig> {
    std::vector<int> showNewBugRange = {5, 7}; // the first and the last slot, counted from 1
    int showNewBugNeedMatch = 2;               // clears between two of them
    int showNewBugLeftTile = 4;                // with as many tiles in the rack none comes

    FIELDS(LadybugConfig, void, showNewBugRange, showNewBugNeedMatch, showNewBugLeftTile)
};
