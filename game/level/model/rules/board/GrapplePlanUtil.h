#pragma once

#include "game/level/model/rules/board/ChooseBar.h"

// Which threes of the rack the grapple completes: up to two, those that lack least first, and of these the ones that
// stand further right.
struct GrapplePlanUtil {
    struct BarColorEntry {
        int TileId = 0;
        int CountInBar = 0;
        int NeedFromBoard = 0;
        int RightMostSlotIndex = 0; // where its last tile stands
    };

    static std::vector<BarColorEntry> TryBuild(const ChooseBar& rack);
};
