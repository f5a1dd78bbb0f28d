#pragma once

#include "game/level/model/rules/run/LevelRun.h"

// The rack is nearly full and nothing can complete a three: is there a way out that begins with taking back the last
// tile? Answers the two or three tiles to tap after that; none when there is no such way, or no need for it.
TileList FindUndoHint(LevelRun& run, Random& random);

// May be pointed at: its kind can be seen, and a tap takes it.
bool IsValidUndoHintTile(const TileItem& tile);
