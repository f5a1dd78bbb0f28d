#pragma once

#include "engine/core/Random.h"
#include "levels/design/Relief.h"

// What a level is made of, before it has kinds.
struct Idea {
    const Picture* picture = nullptr;
    Relief relief = Relief::Dome;
    int layers = 3;
    const Picture* top = nullptr; // another picture on this one
    int topLayers = 2;
    int pileHeight = 0; // of fanned piles beside or below the picture
    int bands = 2;
    std::vector<int> specials;
    int specialCount = 4; // of each
};

// The board, with as many tiles in each band as threes need. Bands have no kinds yet.
Sketch Draft(const Idea& idea, Random& random);
