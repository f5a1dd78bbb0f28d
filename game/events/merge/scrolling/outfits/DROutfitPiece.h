#pragma once

#include "engine/core/Fields.h"

#include <string>

// Something to wear: what it puts on, and what it takes the place of.
struct DROutfitPiece {
    static constexpr const char* File = "OutfitPieces";
    static constexpr int Beginning = 0; // what somebody comes in
    std::string Who;                    // the puppet
    int Piece = 0;                      // from 1
    std::string PutsOn, TakesOff;       // skins of it; "-": nothing
    std::string Idle = "-";             // the clip to rest in with it on; "-": as before

    FIELDS(DROutfitPiece, void, Who, Piece, PutsOn, TakesOff, Idle)
};
