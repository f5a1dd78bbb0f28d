#pragma once

#include "engine/core/Geometry.h"

#include <filesystem>
#include <string>
#include <vector>

// One picture that goes into a sprite, and where.
struct SpriteLayer {
    std::string source; // "strawberry.svg" of content/art, or the code of a 3D picture
    float size = 0;     // of its longer side; 0: as large as it fits
    Vec2 center;        // from the middle of the sprite, y up
    float turn = 0;     // degrees, to the left, as in layouts
    bool isMirrored = false;
};

// One row of a sprite list.
struct SpriteSource {
    std::string key;
    std::vector<SpriteLayer> layers; // the lowest first
    Vec2 size;                       // 0: as the source says
    Margins margins;
    bool isTilePicture = false; // sized so that all tiles look equally large
    std::string page;           // holds those that are seen together
    std::string place;          // file, line and key, for complaints
};

// The sprites of one file. A line "page" holds for those below it.
struct SpriteList {
    std::vector<SpriteSource> sprites;

    static SpriteList Read(const std::filesystem::path& file);
};
