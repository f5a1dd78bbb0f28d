#pragma once

#include "engine/core/Fields.h"
#include "services/documents/DocumentStore.h"

#include <string>

// One side of a duel.
struct PkGamePlayerData {
    std::string PlayerName = "???"; // nobody has come yet
    int PlayerHeadPortrait = 0;
    int ItemNum = 0; // gloves

    bool operator==(const PkGamePlayerData&) const = default;
    DocumentFields GetDict() const;
    static PkGamePlayerData Read(const DocumentFields& fields);

    FIELDS(PkGamePlayerData, void, PlayerName, PlayerHeadPortrait, ItemNum)
};
