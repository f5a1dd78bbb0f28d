#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <vector>

// What a deal depends on beside the level: the player, and what is going on.
struct DealSettings {
    std::vector<int> SkinKinds{2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16}; // that the tile skin always shows
    bool IsFruitSkin = true;       // only fruit has more kinds than these
    std::vector<int> UnlockColors; // of them, those that the player has reached
    bool HasGoldTiles = false;     // one kind turns to gold
    int DdaTier = 0;               // kinds to add, each as a roadblock
    int DdaBaseTypeCount = 0;      // kinds without them
};

namespace PlinketUtil {

constexpr bool IsNeedRandom(int tileID) // the deal chooses its kind
{
    return tileID >= -3 && tileID <= 1;
}

// Gives each tile that has none its kind, so that all kinds come in threes. Answers how many roadblocks were laid.
int GetNewData(Plinket_LevelData& level, const DealSettings& settings, Random& random);

// Takes kinds away from a level that somebody is stuck in, but leaves so many.
void ApplyTypeReduce(Plinket_LevelData& level, int reduceTypeNum, int typeCountMin);

// Tiles that hold this become plain ones.
void Strip(Plinket_LevelData& level, int attachID);

} // namespace PlinketUtil
