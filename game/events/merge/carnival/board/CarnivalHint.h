#pragma once

#include "game/events/merge/carnival/board/CarnivalChessboard.h"

// What a player who has no idea could do next at the fair: something that brings an order closer, and never a merge
// that eats what a guest is waiting for.
struct CarnivalHint {
    enum class Kind { Nothing, Merge, ClaimChest, Tap, Buy, Withdraw };
    Kind What = Kind::Nothing;
    Prop* First = nullptr; // to be merged with the second, or tapped
    Prop* Second = nullptr;
    int Line = 0; // whose stall has what is needed

    static CarnivalHint For(CarnivalChessboard& board);
};
