#pragma once

#include "engine/core/Enums.h"
#include "engine/core/Fields.h"

#include <string>

// What a guide is about, and what ends it.
ENUM(MergeGuideKind,
     Button = 0, // a button of the screen: it is tapped
     Merge,      // two alike: one is dragged onto the other
     Free,       // the same, and the other is held fast
     Prop,       // a prop: it is tapped until it has gone
     Look,       // anything on the screen, or a prop: a tap anywhere goes on
     Talk)       // the same with somebody who says it himself, as soon as there is the prop that he speaks of

// Something that a player is told on the board of a theme. It comes once in each event, as soon as what it is about is
// there and nothing else happens; of several, the first in the table.
struct DRMergeGuide {
    static constexpr const char* File = "MergeGuides";
    int Id = 0;
    int FromStage = 0, ToStage = 0; // of the main line: 0 as long as nothing has been made
    MergeGuideKind Kind = MergeGuideKind::Button;
    std::string Control; // by its name in the layout; for props "-", or where they lie: "2/1" or, all in a row, "2/".
                         // Of two, where the one lies that is dragged
    int PropId = 0;
    std::string Words;

    FIELDS(DRMergeGuide, void, Id, FromStage, ToStage, Kind, Control, PropId, Words)
};
