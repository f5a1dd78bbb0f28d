#pragma once

#include "engine/core/Random.h"

// How somebody plays. Nobody sees mystery tiles, and of covered ones only those that peep out by half.
struct Habits {
    float attention = 1; // share of the tiles noticed at a glance
    int reach = 6;       // tiles they would move out of the way for one they want
    float whim = 0;      // how far their choice strays from the best one they see
    bool knowsAll = false;
};

// How people play. It is a guess: compare after the launch, and correct it here.
constexpr Habits Sloppy{0.80f, 0, 1.2f};   // taps away: a quarter of them
constexpr Habits Careful{0.92f, 2, 0.6f};  // looks before: half of them
constexpr Habits Planner{0.99f, 6, 0.15f}; // thinks ahead: a quarter

inline const Habits& HabitsOfSomebody(Random& random)
{
    const int quarter = random.Range(0, 4);
    return quarter == 0 ? Sloppy : quarter == 3 ? Planner : Careful;
}
