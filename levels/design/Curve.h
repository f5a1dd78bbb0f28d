#pragma once

#include "levels/design/Sketch.h"

#include <vector>

// What a level should be like at its place in the journey.
struct Stage {
    int number = 0;
    TileLevelHardType hardness = TileLevelHardType::Normal;
    float goal = 1;        // share of people who win it at the first try, without help
    int tiles = 0;         // about
    int playerLevel = 0;   // what people who meet it have reached at least
    bool hasChest = false; // it holds keys the first time, so no special tiles
    std::vector<int> specials;
    int drums = 0; // of oil, as many as the season pass counts for a win
};

Stage MainStage(int number);

// Puzzles of the calendar: an easy one, then two hard ones.
Stage ChallengeStage(int number);
