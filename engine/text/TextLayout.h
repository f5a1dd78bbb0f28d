#pragma once

#include "engine/text/TextShaper.h"

#include <vector>

struct TextLayoutOptions {
    float fontSize = 46;
    float width = 0; // 0: no end to a line
    float characterSpacing = 0;
    float lineSpacing = 1;
    bool wraps = true;
};

// Shaped text in lines, in canvas units. The first line's top is at 0, y points up, and each line begins at x 0 until
// it is aligned. Blanks that end a line hang over its edge and do not count.
struct TextLayout {
    struct Glyph {
        const ShapedGlyph* shaped;
        float x; // of the pen
        int line;
    };
    struct Line {
        float width = 0;
        float baseline = 0;
        int firstGlyph = 0;
        int glyphCount = 0;
    };

    std::vector<Glyph> glyphs; // line by line, from left to right
    std::vector<Line> lines;
    Vec2 size;

    void Lay(const ShapedText& text, const TextLayoutOptions& options); // fills one line after the other

    // Makes the lines that it has by now about as long as each other. Where it can, a line ends with a sentence or at
    // least with a comma.
    void Balance(const ShapedText& text, const TextLayoutOptions& options);

private:
    void Clear();
};
