#pragma once

#include "engine/core/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

// One line of the "sprites.tsv" beside a bundle's pages: which part of which page is a sprite.
struct SpriteRow {
    std::string key;
    std::string page;                        // its file below "pages", without the ending
    int x = 0, y = 0, width = 0, height = 0; // of its pixels, rows from the top
    Vec2 size;                               // as it is drawn, with its empty edges
    Vec2 trimmed;                            // where its pixels begin, from the lower left
    float scale = 1;                         // pixels for one canvas unit
    Margins margins;
};

std::string WriteSpriteTable(const std::vector<SpriteRow>& rows);
std::vector<SpriteRow> ReadSpriteTable(std::string_view text);
