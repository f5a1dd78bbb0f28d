#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <vector>

// Gives tiles their kinds segment by segment, from the bottom up, so that a three may begin in one segment and end in
// the next. At the end all kinds stand in threes. Roadblocks, gold and keys stay as they are.
class DdaPendingColorFiller {
public:
    using Slots = std::vector<TileInfo*>; // tiles of the level
    struct PendingColor {
        int ColorId = 0;
        int Need = 0; // tiles that its three still lacks
    };

    DdaPendingColorFiller(Plinket_LevelData& level, std::vector<int> selectedColors, Random& random)
        : level(level), selectedColors(std::move(selectedColors)), random(random)
    {
    }

    Slots FillSegment(Slots freeSlots, int maxNewColors); // answers those that no three was begun for
    void FinishTop(Slots remainingSlots);
    void RepairRegularColorsMod3();
    const std::vector<PendingColor>& Pending() const { return pending; }

private:
    void PaintPending(Slots& slots);
    int PickColor(const std::vector<int>& usedInSegment);
    Slots RegularTiles();
    TileInfo* TryBorrowOneDyedTile(const Slots& exclude);

    Plinket_LevelData& level;
    std::vector<int> selectedColors;
    Random& random;
    std::vector<PendingColor> pending;
};
