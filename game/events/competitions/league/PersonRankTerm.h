#pragma once

#include "engine/core/DateTime.h"

// How long a league lasts: from Friday to Monday, and from Monday to Friday, each time until three in the afternoon.
// Terms are counted from the first there was.
struct PersonRankTerm {
    int number = 1;
    DateTime StartTime, EndTime; // local

    static PersonRankTerm Of(int number);
    static PersonRankTerm At(DateTime now);
};
