#pragma once

#include <cmath>

// Where in its round the next of many like things should start, from 0 to 1, so that no two neighbours agree.
inline float OutOfStep()
{
    static float last = 0;
    constexpr float GoldenRatio = 0.618034f;
    return last = std::fmod(last + GoldenRatio, 1.0f);
}
