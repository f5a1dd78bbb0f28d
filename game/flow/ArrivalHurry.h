#pragma once

#include "game/ui/TapToHurry.h"

// On the way to the map's buttons lie flights and counters, which who knows them has seen. The first tap makes them
// hurry, whichever feature they belong to, and reaches nothing else. Their order stays, and what opens over the map to
// be read or answered takes its usual time.
class ArrivalHurry {
public:
    void Update(); // in each frame of an arrival
    void End() { hurry.End(); }

private:
    TapToHurry hurry;
};
