#pragma once

#include "engine/core/Geometry.h"
#include "engine/render/Texture.h"

#include <memory>

class Font;

// Where a glyph lies in the atlas and how it stands on the line, in ems.
struct AtlasGlyph {
    const Texture* page = nullptr; // null: nothing to see, as for a space
    Rect uv;
    Rect place; // from the pen, y up, with the border that outlines need
};

// Glyphs as distances to their edges, drawn when they are first used. One picture serves all sizes and all outlines.
const AtlasGlyph& FindGlyph(const Font& font, unsigned glyph);
