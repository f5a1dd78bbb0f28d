#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

// Gold while it is collected: the commonest kind of a level turns to gold, and only a few of these tiles lie open.
struct GoldTileUtil {
    static constexpr int GoldTileID = DdaConstants::GoldTileID;
    static constexpr int GoldAttachID = Attach::Gold;

    static int ReplaceWithGoldTile(Plinket_LevelData& level, Random& random); // answers how many there are now
};
