#pragma once

#include "game/level/model/rules/run/LevelRun.h"

// Up to three tiles that a player who has stopped may tap next: they complete a three of the rack, else they are one
// themselves. None when no such three can be seen.
TileList FindIdleHint(const LevelRun& run);
