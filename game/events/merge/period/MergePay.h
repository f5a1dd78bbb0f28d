#pragma once

#include "game/data/items/ItemData.h"

#include <vector>

// How a merge event pays. A clock that was ahead may have closed it, and then it paid for all that lay on its board.
// When it goes on, that does not come again: only what the player makes of it beyond that.
struct MergePay {
    using Items = std::vector<ItemData>;

    static void Give(const Items& items);        // counters have it at once
    static void GiveForShow(const Items& items); // it waits to be shown
    static Items Settle(const Items& worth);     // likewise, for all that is left; answers what of it is new
};
