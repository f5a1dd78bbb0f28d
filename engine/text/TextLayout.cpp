#include "engine/text/TextLayout.h"

#include "engine/text/Font.h"

#include <algorithm>

namespace {

constexpr float LineHeight = 1.2f; // in ems

bool IsBlank(char32_t character)
{
    return character == ' ' || character == '\n' || character == 0x3000;
}

} // namespace

void TextLayout::Lay(const ShapedText& text, const TextLayoutOptions& options)
{
    glyphs.clear();
    lines.clear();
    const auto count = static_cast<int>(text.glyphs.size());
    auto widthOf = [&](const ShapedGlyph& glyph) {
        return glyph.advance * glyph.size * options.fontSize + options.characterSpacing;
    };
    auto characterAt = [&](int glyph) {
        return text.rich.characters[static_cast<size_t>(text.glyphs[static_cast<size_t>(glyph)].character)];
    };

    auto beginsLetter = [&](int glyph) { // and is no mark on the one before
        return glyph == 0 || text.glyphs[static_cast<size_t>(glyph)].character !=
                                 text.glyphs[static_cast<size_t>(glyph) - 1].character;
    };

    // Where each line ends: at a break, or at the last place that still fits.
    int first = 0;
    do {
        int end = first;
        int lastBreak = -1;
        float width = 0;
        for (; end < count; ++end) {
            const ShapedGlyph& glyph = text.glyphs[static_cast<size_t>(end)];
            if (end > first && text.mayBreakBefore[static_cast<size_t>(glyph.character)] && beginsLetter(end))
                lastBreak = end;
            if (characterAt(end) == '\n') {
                ++end;
                break;
            }
            width += widthOf(glyph);
            if (options.wraps && options.width > 0 && width > options.width && !IsBlank(characterAt(end))) {
                int letter = end;
                while (letter > first && !beginsLetter(letter))
                    --letter;
                if (letter == first)
                    continue; // a line has one letter at least
                end = lastBreak > first ? lastBreak : letter;
                break;
            }
        }
        Line line;
        line.firstGlyph = first;
        line.glyphCount = end - first;
        line.baseline = -(0.5f * LineHeight + 0.33f) * options.fontSize -
                        static_cast<float>(lines.size()) * LineHeight * options.lineSpacing * options.fontSize;
        lines.push_back(line);
        first = end;
    } while (first < count);
    if (count && characterAt(count - 1) == '\n')
        lines.push_back({0, lines.back().baseline - LineHeight * options.lineSpacing * options.fontSize, count, 0});

    // Within a line, stretches of odd levels run backwards, the innermost first.
    std::vector<int> order;
    size = {};
    for (size_t number = 0; number < lines.size(); ++number) {
        Line& line = lines[number];
        int visible = line.glyphCount;
        while (visible > 0 && IsBlank(characterAt(line.firstGlyph + visible - 1)))
            --visible;
        order.clear();
        uint8_t highest = 0;
        for (int i = 0; i < visible; ++i) {
            order.push_back(line.firstGlyph + i);
            highest = std::max(highest, text.glyphs[static_cast<size_t>(order.back())].level);
        }
        for (uint8_t level = highest; level > 0; --level)
            for (size_t i = 0; i < order.size();) {
                size_t end = i;
                while (end < order.size() && text.glyphs[static_cast<size_t>(order[end])].level >= level)
                    ++end;
                if (end > i)
                    std::reverse(order.begin() + static_cast<long>(i), order.begin() + static_cast<long>(end));
                i = std::max(end, i + 1);
            }
        float x = 0;
        for (int index : order) {
            const ShapedGlyph& glyph = text.glyphs[static_cast<size_t>(index)];
            glyphs.push_back({&glyph, x, static_cast<int>(number)});
            x += widthOf(glyph);
        }
        line.width = std::max(0.0f, x - options.characterSpacing);
        size.x = std::max(size.x, line.width);
    }
    size.y = (LineHeight + LineHeight * options.lineSpacing * static_cast<float>(lines.size() - 1)) * options.fontSize;
}
