#pragma once

#include <string>

// How anybody gets on, whatever pops up: by a button that leads on, by what a guide points at, by a tap anywhere, and
// in the end by the back key. It neither begins a level nor spends anything.
class WayOn {
public:
    // Says what was pressed; nothing: there is nothing to press yet. Idle: how often in a row that was so.
    static std::string Take(int idle);
    static bool TapTileOfStory(); // its boards cannot be lost

private:
    static std::string TouchAnything();
};
