#pragma once

#include "engine/core/Random.h"

class MergeMainMenuBase;

// Plays the board of a merge event as somebody does who follows its hints: merges what is alike, opens boxes while
// there is room, and then takes what can be taken.
class PersonAtMergeBoard {
public:
    explicit PersonAtMergeBoard(Random& random) : random(random) {}

    bool Act(); // false: no board is open, something lies over it, or nothing is left to do

private:
    bool Merge(const MergeMainMenuBase& menu);
    static bool Dig(const MergeMainMenuBase& menu);
    static bool OpenBox(const MergeMainMenuBase& menu);
    bool TakeSomething(const MergeMainMenuBase& menu);

    static constexpr int MostInADay = 600;

    Random& random;
    int moves = 0; // some boards can be played for ever
};
