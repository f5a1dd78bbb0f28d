#pragma once

#include "levels/judge/People.h"

// What happens when many people play a level for the first time.
struct Verdict {
    float sloppy = 0; // shares of games won
    float careful = 0;
    float planner = 0;
    float fullest = 0; // most tiles in the rack at once, in won games
    float close = 0;   // share of won games in which the rack was one tile from full
    int taps = 0;      // in a won game
    int open = 0;      // tiles free at the start

    // People are a mixture: half of them take care, a quarter taps away, a quarter plans ahead.
    float Wins() const { return 0.25f * sloppy + 0.5f * careful + 0.25f * planner; }
};

// A level as people meet it: some levels hold the keys of a chest the first time.
struct Trial {
    Plinket_LevelData level;
    bool hasChest = false;

    LevelRun Deal(Random& random) const;
    Verdict Judge(int deals, uint64_t seed) const;
    float Wins(int deals, uint64_t seed, int helps = 0) const; // only the share of games won: quicker
    float Solvable(int deals, uint64_t seed) const;            // the share of deals that some order of taps wins
};
