#pragma once

#include <string>

class Placed;

// Treats itself to a scene or a tile skin, the cheapest first, and buys it in the album: one a day, and only when
// enough coins are left for bad times.
class LookShopper {
public:
    bool IsTempted() const { return choice == 0 && Wish() != 0; }
    std::string Act(); // in the album, which is open; says what was pressed

private:
    static int Wish(); // the ID of a scene, that of a tile skin below 0, or 0: none
    std::string BuyScene(int id);
    std::string BuySkin(int id);
    void ScrollTowards(const Placed* wanted);

    int choice = 0; // of today
    int scrolls = 0;
};
