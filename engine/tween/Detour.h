#pragma once

#include "engine/tween/MotionProperty.h"
#include "engine/tween/Tween.h"

#include <vector>

// Where a tween leaves the straight way from its start to its end: the arcs of a jump, the swings of a punch or a
// shake, the bends of a path. Computed from the progress alone, so that it can be played backwards and ends exactly at
// rest.
struct Detour {
    Numbers (*at)(const Detour&, const Numbers& start, float progress) = nullptr; // added to the straight way
    bool endsAtRest = false;
    Numbers strength;
    int count = 1; // of jumps or swings
    float elasticity = 1;
    ShakeOptions shake;
    uint32_t seed = 0;
    std::vector<Vec3> points;

    static Detour Jump(float height, int jumps);
    static Detour Punch(Vec3 amount, float seconds, int vibrato, float elasticity);
    static Detour Shake(Vec3 strength, float seconds, int vibrato, const ShakeOptions& options);
    static Detour Pop(Vec3 scale);
    static Detour Path(std::vector<Vec3> points);
};
