#pragma once

#include "engine/core/Geometry.h"

// Where an object stands, seen from its parent. The anchors are parts of the parent's rectangle: apart from each other
// they stretch the object with it. Placed explains the rest.
struct Placement {
    Vec2 anchorMin{0.5f, 0.5f};
    Vec2 anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 position;
    Vec2 sizeDelta;
    float depth = 0; // z: kept for those who ask, drawn order comes from the tree
    Vec3 rotation;
    Vec3 scale{1, 1, 1};
};
