#pragma once

#include <string>

class Placed;

// Chooses scenes and tile skins, the cheapest first, and buys them in the album. Somebody who keeps some coins for bad
// times.
class LookShopper {
public:
    static bool IsTempted() { return Wish() != 0; }
    std::string Act(); // in the album, which is open; says what was pressed

private:
    static int Wish(); // the ID of a scene, that of a tile skin below 0, or 0: none
    std::string BuyScene(int id);
    std::string BuySkin(int id);
    void ScrollTowards(const Placed* wanted);

    int scrolls = 0;
};
