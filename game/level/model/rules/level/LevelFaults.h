#pragma once

#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <string>
#include <vector>

// What would go wrong with a level when it is played, in words; nothing for a sound one.
std::vector<std::string> FaultsOf(const Plinket_LevelData& level);
