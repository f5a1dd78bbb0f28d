#pragma once

#include "game/level/model/rules/run/LevelRun.h"

// No three can be completed yet, and of all taps only one makes one possible: who sees it deserves praise.
bool CheckUniqueSolution(const LevelRun& run);
