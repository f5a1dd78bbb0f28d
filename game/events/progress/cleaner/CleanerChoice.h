#pragma once

#include "game/level/model/rules/run/LevelRun.h"

#include <vector>

// Which tiles the cleaner robot takes: up to two threes of a kind, those of which the upper layers hold the fewest. It
// prefers what is in the rack, and also takes what lies covered, but nothing whose kind the player does not know yet.
std::vector<TileList> ChooseTilesToClean(const LevelRun& run);
