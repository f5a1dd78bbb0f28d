#pragma once

#include "game/level/model/rules/search/Player.h"

struct Outcome {
    bool isWon = false;
    int taps = 0;
    int fullest = 0; // most tiles in the rack at once
    int tilesLeft = 0;
};

// With help they use the grapple, the magnet and a shuffle, each when the next tile would fill the rack.
Outcome Play(const LevelRun& start, const Habits& habits, Random& random, int helps = 0);
