#pragma once

#include "game/data/items/ItemData.h"

struct ObjectiveData;

// What a goal pays. It is the player's in the step that notes that it was taken; everything after that only shows it.
struct ObjectivePrize {
    static ItemData Of(const ObjectiveData& objective);
    // Unless counters count it at once, they do so when it is shown: SyncItemData.
    static void Take(const ObjectiveData& objective, bool isAllTime, bool isCountedAtOnce = true);
};
