#pragma once

#include "engine/core/Question.h"

// The cup and the duel want the same levels and the same place on the map, so that each asks what the other is doing.
// While a duel is played no cup begins, and while there are cups to be won today no duel does.
struct CupOrDuel {
    static inline Question<bool()> IsDuelPlayed{[] { return false; }}; // the duel answers
    static inline Question<bool()> IsCupToBeWon{[] { return false; }}; // the cup does
};
