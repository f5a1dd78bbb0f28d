#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Question.h"

// What other competitions ask the balloon race: a great win in one of them opens it for the rest of the day.
struct BalloonRace {
    static inline Question<bool(DateTime now)> TryOpen{[](DateTime) { return false; }};
};
