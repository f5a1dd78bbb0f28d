#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Random.h"

#include <span>
#include <string_view>

class Button;
class Placed;
struct TileItem;
struct Habits;

// The finger of those who play by themselves: it reaches what a player's finger would reach, and nothing behind.
class Finger {
public:
    static Vec2 MiddleOf(const Placed& object); // on the screen
    static bool Reaches(const Placed& object);
    static void Tap(Vec2 screen);
    static void Tap(const Placed& object) { Tap(MiddleOf(object)); }
    static void Drag(Vec2 from, Vec2 to, int resting = 0); // so many frames at the end: what was moved stays there

    // The first of these that can be pressed now: "Close_Btn", or "ShopMenuManager/Close_Btn" below an object of that
    // name. Null: none can.
    static Button* FindButton(std::span<const std::string_view> paths);
    static Button* FindButton(std::string_view path) { return FindButton({&path, 1}); }
    static bool Press(std::string_view path);

    static bool IsLevelWaiting();               // for a tile to be tapped
    static TileItem* ChooseTile(Random& whims); // the one that leads to a win; none when no level waits
    static TileItem* ChooseTile(Random& whims, const Habits& habits);
};
