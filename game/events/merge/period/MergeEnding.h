#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/merge/data/MergeTheme.h"

#include <vector>

// What the popups after a settlement are opened with. The next event may have begun while they are shown.
struct MergeSettlement {
    MergeTheme Theme = MergeTheme::Ocean;
    std::vector<ItemData> Rewards; // the player's already
};

// The way from "time is up" to the next thing on the map: last boxes, the settlement, and what it brought. Which popups
// come is a matter of the theme (see MergeEndForms); one that cannot be shown holds nobody up.
struct MergeEnding {
    static bool IsDue();      // by itself, when the player comes to the map
    static void Begin();      // the way starts here, from the map as well as from the board
    static void GoOn();       // the last look has been offered
    static void OpenBoard();  // the player uses the last boxes; leaving the board leads back to Begin
    static void AskToLeave(); // or does not: is that meant?
    static void Postpone();   // not yet: nothing is lost, and the question comes again another time
    static void GiveUp();     // it is
    static void Settle();     // once for each event
};
