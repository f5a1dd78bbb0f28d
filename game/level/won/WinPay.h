#pragma once

#include "game/level/screen/LevelPart.h"

// What a won level gives: coins, twice as many at the first try, stars, and the surprise it leads to. All of it is the
// player's the moment that the level is won. The win panel only shows it.
class WinPay : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnWin() override;

    static void Pay(int level);
    static int StarsOf(int level);
    static int CoinsFor(int usual, bool isFirstTry) { return isFirstTry ? 2 * usual : usual; }

private:
    static void PayMilestone(int newLevel);
};
