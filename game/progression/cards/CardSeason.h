#pragma once

#include "game/data/items/ItemData.h"

#include <vector>

// A season from its eve to its end: when it speaks up on the map, and what it pays. Whatever is paid is given and noted
// in one step; screens only show it.
class CardSeason {
public:
    // --- What is due on the map
    static bool IsKnown(); // it has been announced, and there is something to see
    static bool IsPreviewDue();
    static bool IsStartDue();
    static bool IsCountdownDue(); // it closes soon
    static bool IsEndDue();       // it is over, and the player collected in it

    // --- What it pays
    static std::vector<ItemData> Begin();                 // the first pack
    static std::vector<ItemData> ClaimSet(int cardSetId); // empty: it is not complete, or was taken before
    static std::vector<ItemData> ClaimAlbum();            // when all sets were taken
    static bool IsClaimable(int cardSetId);

    // --- Its end
    struct Result {
        int cards = 0, sets = 0, allSets = 0;
        std::vector<ItemData> unclaimed; // now the player's
    };
    static Result Settle(); // pays what was never taken, and closes the album
};
