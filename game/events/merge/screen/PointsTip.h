#pragma once

#include "engine/scene/Placed.h"

// What something counts for, told where it was taken: it rises and fades.
struct PointsTip {
    static void Show(const Placed& root, int points, Vec3 place);
};
