#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/merge/data/MergeTheme.h"

#include <vector>

class UIForm;

// What the popups after a settlement are opened with. The next event may have begun while they are shown.
struct MergeSettlement {
    MergeTheme Theme = MergeTheme::Ocean;
    std::vector<ItemData> Rewards; // the player's already
};

// What the player says to a popup that asks what to do with the last boxes. To close it says nothing yet.
enum class MergeAnswer { NotYet, Merge, Leave };

// The way from "time is up" to the next thing on the map: last boxes, the farewell, the settlement, and what it
// brought. Which popups come is a matter of the theme (see MergeEndForms); one that cannot be shown holds nobody up.
// Whoever goes back to the board comes here again when leaving it.
struct MergeEnding {
    static bool IsDue(); // by itself, when the player comes to the map
    static void Begin(); // from the map as well as from the board; a second time it changes nothing
    static void Answer(UIForm& question, MergeAnswer answer); // which goes
};
