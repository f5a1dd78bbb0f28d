#pragma once

#include "game/tools/Belongings.h"

// A level that somebody has begun, and what came of it.
struct LevelTry {
    int level = 0;
    int lostBefore = 0;    // so often
    bool isPuzzle = false; // of the calendar, not one of the journey
    bool isWon = false;
    int boosters = 0; // used
    int goneOn = 0;   // after a full rack

    FIELDS(LevelTry, void, level, lostBefore, isPuzzle, isWon, boosters, goneOn)
};

// What came of a day with the game.
struct DaysWork {
    std::string date;
    std::vector<LevelTry> tries;
    int ads = 0;                     // chosen
    int popupAds = 0;                // that came by themselves
    std::vector<std::string> popups; // that nobody had asked for; those in a row together
    int secondsToPlay = 0;           // from the start of the game to the first tile
    std::vector<int> secondsBetween; // from the last tile of a won level to the first of the next
    int minutes = 0;
    Belongings found;                        // in the morning
    Belongings owned;                        // in the evening
    int places = 0;                          // of the home, all in order again
    std::map<std::string, float> nextPrizes; // how near each of them is, in the evening

    FIELDS(DaysWork, void, date, tries, ads, popupAds, popups, secondsToPlay, secondsBetween, minutes, found, owned,
           places, nextPrizes)
};
