#pragma once

#include <string>
#include <vector>

class Placed;

// Treats itself to a scene or a tile skin, the cheapest first, and buys it in the album: one a day, and only when
// enough coins are left for bad times.
class LookShopper {
public:
    bool IsTempted() const { return choice == 0 && Wish() != 0; }
    std::string Act(); // in the album, which is open; says what was pressed

    static float Saved(); // of the price of the cheapest that they do not own; below 0: everything is theirs

private:
    struct Look {
        int id;    // that of a tile skin is below 0
        int price; // in coins
    };
    static std::vector<Look> OnSale(); // scenes first, and the cheapest first
    static int Wish();                 // 0: none
    std::string BuyScene(int id);
    std::string BuySkin(int id);
    void ScrollTowards(const Placed* wanted);

    int choice = 0; // of today
    int scrolls = 0;
};
