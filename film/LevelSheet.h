#pragma once

#include "engine/platform/Engine.h"

#include <string>

// A hundred boards to a picture, as players first see them: whether a level shows what it should.
struct LevelSheet {
    static constexpr int Across = 10, Down = 10, Width = 220, Height = 236; // in boards, and of one board in pixels

    static void Draw(Engine& engine, const std::string& firstLevel); // "Level/101", and those that follow
};
