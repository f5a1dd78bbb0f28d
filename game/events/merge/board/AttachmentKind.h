#pragma once

#include "engine/core/Enums.h"
#include "engine/core/Fields.h"
#include "game/events/merge/data/MergeTheme.h"

#include <string>

// What something that lies on a prop keeps it from.
ENUM(PropBlock, None = 0,
     Petrified, // everything: it cannot even be seen
     Immovable, // being moved; its like can be pulled onto it
     Silenced)  // merging and being tapped

// What happens on a square. Its neighbours notice.
ENUM(PropOperation, Merge = 0, Dig)

// What breaks a cover: nothing, its time, a merge beside it, or a merge as well as digging.
ENUM(CoverBreaksBy, Nothing = 0, Time, Merge, Dig)

// Something that can lie on a prop: a bubble, a web, a box. The tables of a theme say which it has; "AttachmentKinds"
// says what each does, for all themes ("-") or for one that wants it otherwise.
struct AttachmentKind {
    static constexpr const char* File = "AttachmentKinds";
    std::string Theme;
    std::string Name; // the beginning of its layout's
    PropBlock Blocks = PropBlock::None;
    CoverBreaksBy BreaksBy = CoverBreaksBy::Nothing;
    std::string Leaves; // the kind that is under it; "-": none
    float Minutes = 0;  // until it is over with it, and with what is inside
    std::string Effect; // when it breaks; "-": it has none, or its own
    std::string Sound;  // likewise

    static const AttachmentKind* Find(MergeTheme theme, const std::string& asset); // "Web_Lily"
    bool BreaksAt(PropOperation operation) const;

    FIELDS(AttachmentKind, void, Theme, Name, Blocks, BreaksBy, Leaves, Minutes, Effect, Sound)
};
