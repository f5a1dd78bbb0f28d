#pragma once

#include "engine/text/RichText.h"

#include <vector>

class Font;

// A letter's picture in its place: which glyph, how far it moves the pen, in ems of its own size.
struct ShapedGlyph {
    const Font* font = nullptr; // null: nothing to draw, or a sprite
    unsigned glyph = 0;
    int character = 0; // the first one it stands for
    float advance = 0;
    Vec2 offset;
    float size = 1;        // against the text's own
    uint8_t level = 0;     // odd: from right to left
    bool isJoined = false; // to its neighbours, so that spacing would tear them apart
};

// A paragraph as glyphs in reading order, with the places where a line may end. Everything is in ems, so that one
// shaping serves all sizes.
struct ShapedText {
    RichText rich;
    std::vector<ShapedGlyph> glyphs;
    std::vector<bool> mayBreakBefore; // for each character and the end
    bool isRightToLeft = false;

    // What rich holds by now. Sizes in tags are counted against the font size.
    void Shape(Font& font, float fontSize, const std::string& language, bool prefersRightToLeft);
};
