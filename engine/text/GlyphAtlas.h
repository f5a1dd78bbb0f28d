#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Geometry.h"
#include "engine/render/Texture.h"

class Font;

// Where a glyph lies in the atlas and how it stands on the line, in ems.
struct AtlasGlyph {
    static constexpr float Reach = 0.125f; // of the border that outlines need, all round

    const Texture* page = nullptr; // null: nothing to see, as for a space
    bool isThere = true;           // or comes with the next picture
    Rect uv;
    Rect place; // from the pen, y up, with the border
};

// Glyphs as distances to their edges, drawn when they are first used. One picture serves all usual sizes and all
// outlines; titles have one of their own, or their corners would look worn. A picture that is full of new ones gets
// some of them, and those after it the others, so that none of them takes long.
const AtlasGlyph& FindGlyph(const Font& font, unsigned glyph, float fontSize);

// Draws letters of the Latin alphabet that will soon be wanted in that font and size, on any thread.
Action DrawGlyphsAhead(std::string_view letters, std::string_view fontName, float fontSize);
