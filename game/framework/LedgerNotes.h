#pragma once

#include "engine/core/Json.h"
#include "engine/core/Registry.h"

#include <string>

// Whoever gives something notes why in the same step, so that it is never given again: the level is won, the treasure
// is opened, the film was watched. A monkey reads the notes, to find what came twice or out of nothing.
//
//     LEDGER_NOTE(GoldCollectionModel)     an event gives and takes in the step that changes its record
struct LedgerNotes {
    static inline Registry<std::string (*)()> All; // each differs when its feature has given something
};

#define LEDGER_NOTE(Model) REGISTER(LedgerNotes::All, 0, Model, [] { return ToJson(Model::Instance().Data); })
