#pragma once

#include "game/level/model/rules/deal/PlinketDeal.h"
#include "game/level/model/rules/run/LevelRun.h"

#include <optional>
#include <vector>

// Tiles in an order that wins, by their numbers; none when so many tries find none.
std::optional<std::vector<int>> FindWinningTaps(const LevelRun& run, uint64_t seed, int tries = 3000);

// A level as it is dealt to a player: they can always win it.
struct WinnableDeal {
    Plinket_LevelData Level;
    int ActualDdaTier = 0; // roadblocks that were laid

    static WinnableDeal Make(const Plinket_LevelData& level, const DealSettings& settings, uint64_t seed);
};

// Keys that leave the level winnable.
TileList ChooseKeyTiles(const LevelRun& run, int count, uint64_t seed);
