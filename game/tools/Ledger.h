#pragma once

#include "game/tools/Belongings.h"

#include <string>
#include <vector>

// What the player owns, beside the notes of whoever gives something: a gain without a fresh note has come twice, or out
// of nothing; and whatever is lost without a trace has bought nothing.
class Ledger {
public:
    // At the end of each frame. Says what cannot be accounted for, or nothing.
    std::string Close(const Belongings& now);
    void Forget() { *this = {}; } // another game begins

private:
    Belongings owned;
    std::vector<int> notes; // none: nothing was seen yet
};
