#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

namespace PlinketUtil {

// Puts oil drums on so many plain tiles that are covered, or on all there are.
void AddOilDrumAttachItem(Plinket_LevelData& level, int addNum, Random& random);

} // namespace PlinketUtil
