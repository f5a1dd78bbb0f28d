#pragma once

#include "game/level/model/rules/search/Player.h"

// Who plays. How well real people do is a guess: compare after the launch, and correct it here.
constexpr Habits Sloppy{0.80f, 0, 1.2f};   // taps away
constexpr Habits Careful{0.92f, 2, 0.6f};  // looks before
constexpr Habits Planner{0.99f, 6, 0.15f}; // thinks ahead

struct Outcome {
    bool isWon = false;
    int taps = 0;
    int fullest = 0; // most tiles in the rack at once
    int tilesLeft = 0;
};

// With help they use the grapple, the magnet and a shuffle, each when the next tile would fill the rack.
Outcome Play(const LevelRun& start, const Habits& habits, Random& random, int helps = 0);
