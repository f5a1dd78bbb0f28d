#pragma once

#include "levels/design/Sketch.h"

// How much two boards look alike at first sight, from 0 to 1.
float LikenessOf(const Plinket_LevelData& one, const Plinket_LevelData& other);
