#pragma once

#include "engine/core/Fields.h"
#include "game/events/merge/data/MergeTheme.h"

// The board of a theme that goes on for ever: how much of it is seen at once, and which layers come again and again
// when all others are behind the player.
struct DRScrollingBoard {
    static constexpr const char* File = "ScrollingBoards";
    MergeTheme Theme = MergeTheme::Ocean;
    int Rows = 0;
    int CycleStartLayer = 0, CycleEndLayer = 0;
    int KeyPropId = 0; // opens a cloud

    FIELDS(DRScrollingBoard, void, Theme, Rows, CycleStartLayer, CycleEndLayer, KeyPropId)
};
