#pragma once

#include "engine/core/Delegate.h"
#include "game/data/items/ItemData.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/ProductNameType.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

#include <optional>

// The rules of the treasure chain: from Monday to Friday afternoon the player opens one treasure after the other, most
// of them free. What could have been taken for nothing when the week ends is given all the same.
struct EndlessChest {
    static std::optional<EndlessTreasurePeriod> Period(); // that can be played now
    static ProductNameType ProductOf(int layer);          // that is ordered when its turn has come

    static void Open(int layer);            // its contents are the player's, and wait to be shown
    static bool IsOverdue();                // a week that has ended is still to be settled
    static void Settle(const Action& done); // once for each week
};
