#pragma once

#include "engine/core/Registry.h"

#include <string>
#include <vector>

// What comes next where something is collected, and how near the player is to it: a cart of the mine, a set of cards, a
// chapter at home. Who leaves the game is told of what is nearly theirs.
//
//     NEXT_PRIZE(Calendar, [] { return NextPrize{NextPrize::Part(solved, days), "Calendar_Entrance"}; })
struct NextPrize {
    static constexpr float None = -1, Near = 0.7f;
    static float Part(int done, int whole); // of the way there; none when there is no way

    float part = None;   // none: nothing is collected now, or all of it is reached
    std::string picture; // empty: only our own tools want to know
    std::string name;    // as it is registered

    static inline Registry<NextPrize (*)()> Sources;
    static std::vector<NextPrize> All(); // the nearest first
};

#define NEXT_PRIZE(Name, ...) REGISTER(NextPrize::Sources, 0, Name, __VA_ARGS__)
