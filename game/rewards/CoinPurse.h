#pragma once

#include "engine/scene/Routine.h"
#include "game/data/items/ItemData.h"

#include <vector>

// A counter that coins bring along where none is to be seen.
struct CoinPurse {
    static constexpr float Stays = 1.5f; // seconds, when the coins have landed

    static Routine Bring(std::vector<ItemData> rewards); // if it is needed for these
    static void PutAway();
};
