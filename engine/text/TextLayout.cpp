#include "engine/text/TextLayout.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr float LineHeight = 1.2f; // in ems

bool IsBlank(char32_t character)
{
    return character == ' ' || character == '\n' || character == 0x3000;
}

class Typesetter {
public:
    Typesetter(const ShapedText& text, const TextLayoutOptions& options, TextLayout& layout)
        : text(text), options(options), layout(layout), count(static_cast<int>(text.glyphs.size()))
    {
    }

    void Set()
    {
        int first = 0;
        do {
            const int end = EndOfLine(first);
            AddLine(first, end);
            first = end;
        } while (first < count);
        if (count && CharacterAt(count - 1) == '\n')
            AddLine(count, count);
    }

private:
    const ShapedGlyph& GlyphAt(int index) const { return text.glyphs[static_cast<size_t>(index)]; }
    char32_t CharacterAt(int index) const
    {
        return text.rich.characters[static_cast<size_t>(GlyphAt(index).character)];
    }

    bool BeginsLetter(int index) const // and is no mark on the one before
    {
        return index == 0 || index == count || GlyphAt(index).character != GlyphAt(index - 1).character;
    }

    float SpacingAfter(int index) const
    {
        return GlyphAt(index).isJoined || !BeginsLetter(index + 1) ? 0 : options.characterSpacing;
    }

    float WidthOf(int index) const
    {
        return GlyphAt(index).advance * GlyphAt(index).size * options.fontSize + SpacingAfter(index);
    }

    bool EndsSentence(int index) const
    {
        constexpr std::u32string_view Ends = U".!?\u3002\uFF01\uFF1F\u061F\u0964";
        while (index > 0 && IsBlank(CharacterAt(index)))
            --index;
        return Ends.find(CharacterAt(index)) != Ends.npos;
    }

    // After a line break, else at the last place that still fits.
    int EndOfLine(int first) const
    {
        int lastBreak = -1, lastSentence = -1;
        float width = 0;
        for (int end = first; end < count; ++end) {
            if (end > first && BeginsLetter(end) && text.mayBreakBefore[static_cast<size_t>(GlyphAt(end).character)]) {
                lastBreak = end;
                if (options.keepsSentences && EndsSentence(end - 1))
                    lastSentence = end;
            }
            if (CharacterAt(end) == '\n')
                return end + 1;
            width += WidthOf(end);
            if (!options.wraps || options.width <= 0 || width <= options.width || IsBlank(CharacterAt(end)))
                continue;
            if (lastSentence > first)
                return lastSentence;
            int letter = end;
            while (letter > first && !BeginsLetter(letter))
                --letter;
            if (letter > first) // a line has one letter at least
                return lastBreak > first ? lastBreak : letter;
        }
        return count;
    }

    void AddLine(int first, int end)
    {
        TextLayout::Line line;
        line.firstGlyph = first;
        line.glyphCount = end - first;
        line.baseline = -(0.5f * LineHeight + 0.33f) * options.fontSize -
                        static_cast<float>(layout.lines.size()) * LineHeight * options.lineSpacing * options.fontSize;
        int visible = end;
        while (visible > first && IsBlank(CharacterAt(visible - 1)))
            --visible;
        const size_t placed = layout.glyphs.size();
        for (int i = first; i < end; ++i)
            layout.glyphs.push_back({&GlyphAt(i), WidthOf(i), static_cast<int>(layout.lines.size())});
        line.width = Place(layout.glyphs.data() + placed, visible - first, end - first);
        layout.lines.push_back(line);
        layout.size.x = std::max(layout.size.x, line.width);
        layout.size.y = (LineHeight + LineHeight * options.lineSpacing * static_cast<float>(layout.lines.size() - 1)) *
                        options.fontSize;
    }

    // The glyphs come with their widths, in reading order, and get their places, from left to right.
    float Place(TextLayout::Glyph* glyphs, int visible, int all) const
    {
        const float spacing =
            visible > 0 ? SpacingAfter(static_cast<int>(glyphs[visible - 1].shaped - &GlyphAt(0))) : 0;
        float blank = 0;
        for (int i = visible; i < all; ++i)
            blank += glyphs[i].x;
        TurnAround(glyphs, visible);
        if (text.isRightToLeft) { // where the line ends is at the left
            std::reverse(glyphs + visible, glyphs + all);
            std::rotate(glyphs, glyphs + visible, glyphs + all);
        }
        float x = text.isRightToLeft ? -blank : 0;
        for (int i = 0; i < all; ++i) {
            const float width = glyphs[i].x;
            glyphs[i].x = x;
            x += width;
        }
        return std::max(0.0f, (text.isRightToLeft ? x : x - blank) - spacing);
    }

    // Stretches of odd levels run backwards, the innermost first.
    static void TurnAround(TextLayout::Glyph* glyphs, int visible)
    {
        uint8_t highest = 0;
        for (int i = 0; i < visible; ++i)
            highest = std::max(highest, glyphs[i].shaped->level);
        for (uint8_t level = highest; level > 0; --level)
            for (int i = 0; i < visible; ++i) {
                const int from = i;
                while (i < visible && glyphs[i].shaped->level >= level)
                    ++i;
                std::reverse(glyphs + from, glyphs + i);
            }
    }

    const ShapedText& text;
    const TextLayoutOptions& options;
    TextLayout& layout;
    int count;
};

} // namespace

void TextLayout::Lay(const ShapedText& text, const TextLayoutOptions& options)
{
    glyphs.clear();
    lines.clear();
    size = {};
    Typesetter(text, options, *this).Set();
}
