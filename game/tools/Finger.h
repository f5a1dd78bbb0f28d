#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Random.h"

class Placed;
struct TileItem;

// The finger of those who play by themselves: it reaches what a player's finger would reach, and nothing behind.
class Finger {
public:
    static Vec2 MiddleOf(const Placed& object); // on the screen
    static bool Reaches(const Placed& object);
    static void Tap(Vec2 screen);
    static void Tap(const Placed& object) { Tap(MiddleOf(object)); }

    static bool IsLevelWaiting();               // for a tile to be tapped
    static TileItem* ChooseTile(Random& whims); // the one that leads to a win; none when no level waits
};
