#pragma once

#include "engine/core/Random.h"

// Looks for the animals of a weekend, as far as the wheat lasts: by reasoning, and where that is hard sometimes by
// luck.
class PersonOnFarm {
public:
    explicit PersonOnFarm(Random& random) : random(random) {}

    static bool IsWatching(); // what the last look has brought
    bool Act();               // false: no board waits for a tap

private:
    Random& random;
};
