#pragma once

#include "engine/core/Object.h"

// Up to four numbers that change together: a position, a scale, a colour.
struct alignas(16) Numbers {
    float x = 0, y = 0, z = 0, w = 0;

    friend Numbers operator+(const Numbers& a, const Numbers& b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
    friend Numbers operator-(const Numbers& a, const Numbers& b) { return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w}; }
    friend Numbers operator*(const Numbers& a, float s) { return {a.x * s, a.y * s, a.z * s, a.w * s}; }
};

// Something about an object that can be tweened. Plain functions, because thousands are called each frame.
struct MotionProperty {
    Numbers (*read)(Object& target);
    void (*write)(Object& target, const Numbers& value);
};
