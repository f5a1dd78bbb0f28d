#pragma once

#include "levels/judge/Tuner.h"

// A level of the game: where its file lies and what it should be like.
struct Stop {
    std::string file; // below the folder of all levels
    Stage stage;
    Motif motif;
    uint64_t seed = 0;
    std::string drawing; // its name in art/by_hand.txt when it is drawn by hand

    std::string Title() const;
};

// All levels: the journey, the puzzles of the calendar and the opening story.
std::vector<Stop> AllStops(const Gallery& gallery);
