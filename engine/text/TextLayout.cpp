#include "engine/text/TextLayout.h"

#include <algorithm>
#include <limits>
#include <string_view>

namespace {

constexpr float LineHeight = 1.2f; // in ems

bool IsBlank(char32_t character)
{
    return character == ' ' || character == '\n' || character == 0x3000;
}

bool IsThai(char32_t character) // has blanks only where one pauses
{
    return character >= 0xE00 && character < 0xE80;
}

class Typesetter {
public:
    Typesetter(const ShapedText& text, const TextLayoutOptions& options, TextLayout& layout)
        : text(text), options(options), layout(layout), count(static_cast<int>(text.glyphs.size()))
    {
    }

    void Fill()
    {
        int first = 0;
        do {
            const int end = EndOfLine(first);
            AddLine(first, end);
            first = end;
        } while (first < count);
        AddLineBehindBreak();
    }

    // Of all ways that need no more lines, the one that costs least.
    void Balance(size_t lines)
    {
        static std::vector<Stop> stops; // one text after the other uses the same memory
        FindStops(stops);
        const float usual = std::max(1.0f, stops.back().visible / static_cast<float>(lines));
        for (size_t i = stops.size() - 1; i-- > 0;)
            ChooseLineFrom(i, stops, usual);
        for (size_t i = 0; i + 1 < stops.size(); i = stops[i].next)
            AddLine(stops[i].end, stops[stops[i].next].end);
        AddLineBehindBreak();
    }

private:
    // A place where a line may end, and the next one begin.
    struct Stop {
        int end = 0;
        float reach = 0;   // how wide the text is up to there
        float visible = 0; // without the blanks before it
        float cost = 0;    // of ending a line there
        int lines = 0;     // that the rest needs at least
        float total = 0;   // what these cost
        size_t next = 0;   // where the first of them ends
    };

    void FindStops(std::vector<Stop>& stops) const
    {
        stops.assign(1, {});
        float reach = 0, visible = 0;
        for (int i = 0; i < count; ++i) {
            reach += WidthOf(i);
            if (!IsBlank(CharacterAt(i)))
                visible = reach;
            if (i + 1 == count || MayEndBefore(i + 1))
                stops.push_back({i + 1, reach, visible, CostOfEnd(i)});
        }
    }

    void ChooseLineFrom(size_t stop, std::vector<Stop>& stops, float usual) const
    {
        constexpr float Rounding = 0.1f, Later = 1.02f; // of two lines the first is rather the longer one
        Stop& from = stops[stop];
        from.lines = std::numeric_limits<int>::max();
        for (size_t i = stop + 1; i < stops.size(); ++i) {
            const Stop& to = stops[i];
            const float width = std::max(0.0f, to.visible - from.reach);
            if (width > options.width + Rounding && i > stop + 1)
                break;
            const float total = to.total * Later + to.cost + width * width / (usual * usual);
            if (std::pair(to.lines + 1, total) < std::pair(from.lines, from.total)) {
                from.lines = to.lines + 1;
                from.total = total;
                from.next = i;
            }
            if (CharacterAt(to.end - 1) == '\n')
                break;
        }
    }

    // Behind a word it costs as much as two lines of which one is little more than half as long as the other.
    float CostOfEnd(int last) const
    {
        constexpr float Clause = 0.08f, Word = 0.17f;
        constexpr std::u32string_view Sentences = U".!?…\u3002\uFF01\uFF1F\u061F\u0964";
        constexpr std::u32string_view Clauses = U",;:—–\u3001\uFF0C\uFF1B\uFF1A\u060C\u061B";
        const bool isBlank = IsBlank(CharacterAt(last));
        while (last > 0 && IsBlank(CharacterAt(last)))
            --last;
        const char32_t character = CharacterAt(last);
        if (Sentences.find(character) != Sentences.npos)
            return 0;
        const bool isPause = Clauses.find(character) != Clauses.npos || (isBlank && IsThai(character));
        return isPause ? Clause : Word;
    }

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

    bool MayEndBefore(int index) const
    {
        return BeginsLetter(index) && text.mayBreakBefore[static_cast<size_t>(GlyphAt(index).character)];
    }

    // After a line break, else at the last place that still fits.
    int EndOfLine(int first) const
    {
        int lastBreak = -1;
        float width = 0;
        for (int end = first; end < count; ++end) {
            if (end > first && MayEndBefore(end))
                lastBreak = end;
            if (CharacterAt(end) == '\n')
                return end + 1;
            width += WidthOf(end);
            if (!options.wraps || options.width <= 0 || width <= options.width || IsBlank(CharacterAt(end)))
                continue;
            int letter = end;
            while (letter > first && !BeginsLetter(letter))
                --letter;
            if (letter > first) // a line has one letter at least
                return lastBreak > first ? lastBreak : letter;
        }
        return count;
    }

    void AddLineBehindBreak()
    {
        if (count && CharacterAt(count - 1) == '\n')
            AddLine(count, count);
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
    Clear();
    Typesetter(text, options, *this).Fill();
}

void TextLayout::Balance(const ShapedText& text, const TextLayoutOptions& options)
{
    const size_t count = lines.size();
    Clear();
    Typesetter(text, options, *this).Balance(count);
}

void TextLayout::Clear()
{
    glyphs.clear();
    lines.clear();
    size = {};
}
