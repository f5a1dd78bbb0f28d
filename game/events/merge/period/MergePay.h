#pragma once

#include "game/data/items/ItemData.h"

#include <vector>

// How a merge event pays. A clock that was ahead may have closed it, and then it paid for all that lay on its board.
// When it goes on, that does not come again: only what the player makes of it beyond that.
struct MergePay {
    static void Give(const std::vector<ItemData>& items);        // counters have it at once
    static void GiveForShow(const std::vector<ItemData>& items); // it waits to be shown
    static std::vector<ItemData>
    Settle(const std::vector<ItemData>& worth); // likewise, for all that is left: what is new
};
