#pragma once

#include "engine/core/Geometry.h"

#include <cstdint>

// A vertex as the graphics device gets it: in the world, and with its place in the graphic it belongs to, for shaders
// that run across a whole picture.
struct DrawnVertex {
    Vec2 position;
    Vec2 uv;
    uint32_t color = 0;
    uint32_t extra = 0;
    uint32_t part = 0; // two 16-bit numbers: how far from the left, how far from below
};
