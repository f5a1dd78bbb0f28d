#pragma once

#include "engine/core/Question.h"

// What other events ask the little town. A finished one needs no more hammers: who gives some gives coins instead.
struct ChristmasTown {
    static inline Question<bool()> IsDone{[] { return false; }};
};
