#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/PerGame.h"

// The shop, for a player who lacks the coins for something.
struct CoinShop {
    static constexpr int FromMap = 0, FromLostLevel = 1, FromBoosters = 2;
    static inline PerGame<int> RecordSourceIndex; // who sent the player there, for the analytics

    // "back" is called once, when the player has left the shop again or it cannot be opened.
    static void Open(int source, const Action& back = nullptr);
};
