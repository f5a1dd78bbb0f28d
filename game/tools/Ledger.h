#pragma once

#include "engine/core/Json.h"
#include "engine/core/Registry.h"
#include "game/tools/Belongings.h"

#include <string>
#include <vector>

// Whoever gives something notes why in the same step, so that it is never given again: the level is won, the treasure
// is opened, the film was watched. So a gain without a fresh note has come twice, or out of nothing; and whatever is
// lost without a trace has bought nothing.
//
//     LEDGER_NOTE(GoldCollectionModel)     an event gives and takes in the step that changes its record
class Ledger {
public:
    static inline Registry<std::string (*)()> Notes; // each differs when its feature has given something

    // At the end of each frame. Says what cannot be accounted for, or nothing.
    std::string Close(const Belongings& now);
    void Forget() { *this = {}; } // another game begins

private:
    Belongings owned;
    std::vector<int> notes; // none: nothing was seen yet
};

#define LEDGER_NOTE(Model) REGISTER(Ledger::Notes, 0, Model, [] { return ToJson(Model::Instance().Data); })
