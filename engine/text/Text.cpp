/*
 * A component that shows a text in its box, shrinking, wrapping or cutting it as its overflow
 * says. Setters just store a value and call Relay, or Redraw where no letter moves; the work waits
 * until a measure or FillMesh calls Lay. Lay shapes the text if it has to, tries sizes and line
 * breaks until it fits, and keeps the result in laid until it is stale. FillMesh then gives the
 * placed glyphs to TextPainter. The living list lets a change of language reach all texts.
 */
#include "engine/text/Text.h"

#include "engine/text/Font.h"
#include "engine/text/LocalNumber.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextPainter.h"

#include <algorithm>
#include <cmath>

COMPONENT(Text)

namespace {

constexpr const char* LatinFont = "Baloo2-ExtraBold";
constexpr const char* LatinBodyFont = "Baloo2-Bold";
// With a minSize of 20, texts may go down to 12.
constexpr float LastResort = 0.6f; // of minSize: hard to read, but better than over its neighbours

struct CurrentLanguage {
    std::string code = "en";
    std::string font = LatinFont;
    std::string bodyFont = LatinBodyFont; // for what has no outline to carry
    bool isRightToLeft = false;
} language;

std::vector<Text*> living;

// What stands between the thousands.
std::string_view ThousandsMark()
{
    // The first two letters decide, so pt-BR is treated as pt.
    const std::string_view tongue = std::string_view(language.code).substr(0, 2);
    for (const std::string_view each : {"de", "es", "id", "it", "pt", "tr", "vi"})
        if (tongue == each)
            return ".";
    for (const std::string_view each : {"fr", "pl", "ru"})
        if (tongue == each)
            return "\u00A0";
    return ",";
}

} // namespace

std::string LocalNumber(double number, std::string_view pattern)
{
    const std::string_view thousands = ThousandsMark();
    const std::string_view fraction = thousands == "," ? "." : ",";
    std::string written;
    // All marks are exchanged in one pass. Replacing commas first and points after would turn the
    // new points back: 1,234.5 has to become 1.234,5 in German.
    for (const char each : FormatNumber(number, pattern))
        written += each == ',' ? thousands : each == '.' ? fraction : std::string_view(&each, 1);
    return written;
}

struct Text::Laid {
    ShapedText whole;
    ShapedText cut; // as much as fits, and three dots
    bool isCut = false;
    TextLayout layout; // of the one that is shown
    TextLayoutOptions options;
    // This, the font and the size tell Shape whether whole can be used again.
    std::string shapedText; // what whole was made from
    Font* font = nullptr;
    float shapedSize = 0;

    const ShapedText& Shown() const { return isCut ? cut : whole; }

    bool BreaksWords() const // one was longer than a line
    {
        // A later line that begins where no break is allowed has split a word. This looks into
        // whole, so it holds only while isCut is false, and the layout must have at least one
        // line.
        return std::any_of(layout.lines.begin() + 1, layout.lines.end(), [this](const TextLayout::Line& line) {
            return line.glyphCount > 0 && !whole.mayBreakBefore[static_cast<size_t>(
                                              whole.glyphs[static_cast<size_t>(line.firstGlyph)].character)];
        });
    }
};

void Text::SetLanguage(std::string_view languageCode, std::string_view newFont, bool isRightToLeft)
{
    language = {std::string(languageCode), std::string(newFont),
                std::string(newFont == LatinFont ? LatinBodyFont : newFont), isRightToLeft};
    // Has to come before texts are laid out again, as the choice of fonts for their characters
    // depends on it.
    Font::SetLanguageFont(newFont);
    for (Text* each : living) {
        // Marking it stale would not be enough: Shape compares font, text and size but not
        // language or direction, and would keep the old glyphs.
        each->laid.reset();
        each->Relay();
    }
}

bool Text::IsReadFromRight()
{
    return language.isRightToLeft;
}

void Text::WhenCreated()
{
    living.push_back(this);
    // At least 1, because LayAt divides by it.
    fontSize = std::clamp(fontSize, 1.0f, LargestFontSize);
    style = FindTextStyle(preset);
}

void Text::WhenDressed()
{
    style = FindTextStyle(preset);
    Relay();
}

void Text::WhenDestroyed()
{
    // Otherwise SetLanguage would reach for a text that is gone.
    std::erase(living, this);
}

void Text::Relay()
{
    // Only a mark, so several changes in a row cost one layout.
    isLayoutStale = true;
    Redraw();
}

void Text::SetText(std::string newText)
{
    if (text == newText)
        return;
    text = std::move(newText);
    Relay();
}

void Text::SetNumber(double number)
{
    // Rounded first, halves away from zero: 1234.5 is shown as 1,235 in English.
    SetText(LocalNumber(std::round(number), "#,##0"));
}

void Text::SetFont(std::string_view newFont)
{
    font = newFont;
    Relay();
}

void Text::SetPreset(std::string_view newPreset)
{
    preset = newPreset;
    style = FindTextStyle(preset);
    Relay();
}

void Text::SetFontSize(float size)
{
    if (fontSize == size)
        return;
    fontSize = size;
    Relay();
}

void Text::SetShrinking(bool shrinks, float newMinSize)
{
    // Turning shrinking off gives Overflow, whatever was set before it was turned on.
    TextOverflow wanted = shrinks ? TextOverflow::Shrink : TextOverflow::Overflow;
    if (wanted == overflow && newMinSize == minSize)
        return;
    overflow = wanted;
    minSize = newMinSize;
    Relay();
}

void Text::SetOverflow(TextOverflow newOverflow)
{
    overflow = newOverflow;
    Relay();
}

void Text::SetAlign(TextAlign newAlign)
{
    align = newAlign;
    Relay();
}

void Text::SetVisibleCharacters(int count)
{
    if (visibleCharacters == count)
        return;
    visibleCharacters = count;
    // The layout stays, so letters keep their places while a text appears bit by bit.
    Redraw();
}

void Text::SetGlyphEffect(std::function<void(Glyph&)> effect)
{
    glyphEffect = std::move(effect);
    Redraw();
}

const Text::Laid& Text::Lay() const
{
    if (laid && !isLayoutStale)
        return *laid;
    // An old layout is filled again rather than replaced, which lets Shape keep its glyphs when
    // just the box or the spacing has changed.
    if (!laid)
        laid = std::make_shared<Laid>();
    isLayoutStale = false;
    Shape(*laid);

    // Without a width there is nothing to fit into, and the text keeps its own size.
    const bool hasRoom = Size().x > 0 && overflow != TextOverflow::Overflow;
    // At a font size of 40, a box 70 high is for one line and one 80 high for several.
    const bool isOneLine = Size().y > 0 && Size().y < fontSize * 2 && overflow != TextOverflow::Wrap;
    // Dots keep the full size and cut instead. All others with room may shrink, Wrap included,
    // which goes to LayToFit when its lines are too tall.
    if (hasRoom && overflow == TextOverflow::Ellipsis)
        LayWithDots(*laid, !isOneLine);
    else if (!hasRoom)
        LayAt(*laid, fontSize, false);
    else if (isOneLine)
        LayInBestLines(*laid);
    else
        LayToFit(*laid, true, minSize * LastResort);
    // Balancing works on whole, while a cut text is laid out from cut.
    if (!laid->isCut)
        Balance(*laid);
    return *laid;
}

void Text::Shape(Laid& laying) const
{
    laying.isCut = false;
    // Without an outline the lighter body font is used, unless the text names a font itself.
    const std::string& usual = style.outline.a > 0 ? language.font : language.bodyFont;
    Font* wanted = Font::Find(font.empty() ? usual : font);
    Font& used = wanted ? *wanted : Font::Default();
    // Shaping does not depend on the box, so a new width or alignment ends here.
    if (laying.font == &used && laying.shapedText == text && laying.shapedSize == fontSize)
        return;
    if (isPlain)
        laying.whole.rich.TakePlain(text);
    else
        laying.whole.rich.Parse(text);
    laying.whole.Shape(used, fontSize, language.code, language.isRightToLeft);
    laying.shapedText = text;
    laying.font = &used;
    laying.shapedSize = fontSize;
}

void Text::LayAt(Laid& laying, float size, bool wraps) const
{
    float width = overflow == TextOverflow::Overflow ? 0 : std::max(Size().x, 0.0f);
    // The spacing is meant for the full font size and shrinks along: 4 at size 40 is 2 at size 20.
    laying.options = {size, width, characterSpacing * size / fontSize, lineSpacing, wraps};
    // Shown depends on isCut, which must be set before this is called.
    laying.layout.Lay(laying.Shown(), laying.options);
}

bool Text::Fits(const Laid& laying) const
{
    const Vec2 room = Size();
    const Vec2 size = laying.layout.size;
    // A height of 0 or less sets no limit. A box 40 high accepts lines up to 46.
    return size.x <= room.x + 0.5f && (room.y <= 0 || size.y <= room.y * 1.15f); // a line has some air above and below
}

// Answers the size at which it fits, or the smallest allowed.
float Text::LayToFit(Laid& laying, bool wraps, float smallest) const
{
    float size = fontSize;
    LayAt(laying, size, wraps);
    // Ends because a step takes off at least 1% and the size stops at smallest. The text may still
    // not fit then, and the layout stays at that size.
    while ((!Fits(laying) || (wraps && laying.BreaksWords())) && size > smallest) {
        // One line shrinks in proportion: 400 wide in 300 gives 0.75, so 40 becomes 30. Wrapped
        // lines break elsewhere at another size, so they are tried in small steps: 40, 37.6, 35.3.
        // If just the height is too much, the factor is above 1 and the clamp makes it 0.99.
        float factor = wraps ? 0.94f : Size().x / laying.layout.size.x;
        size = std::max(smallest, size * std::clamp(factor, 0.5f, 0.99f));
        LayAt(laying, size, wraps);
    }
    return size;
}

// A label stands on one line, unless a translation is so long that two lines can be read much better.
void Text::LayInBestLines(Laid& laying) const
{
    constexpr float MuchSmaller = 0.62f;
    const float onOneLine = LayToFit(laying, false, minSize * LastResort);
    // At a font size of 40, one line is accepted from 24.8 up without trying more.
    if (onOneLine >= fontSize * MuchSmaller)
        return;
    const float onSeveral = LayToFit(laying, true, minSize * LastResort);
    // Several lines must allow a larger size and leave words whole. Otherwise one line is laid out
    // once more, since laying holds the latest try.
    if (onSeveral <= onOneLine || laying.BreaksWords())
        LayToFit(laying, false, minSize * LastResort);
}

void Text::LayWithDots(Laid& laying, bool wraps) const
{
    const std::vector<ShapedGlyph>& glyphs = laying.whole.glyphs;
    LayAt(laying, fontSize, wraps);
    if (Fits(laying) || glyphs.empty())
        return;
    laying.isCut = true;
    auto cutBefore = [&](size_t glyph) {
        // Copied from whole for each try, as CutAt removes characters for good. The glyphs
        // referred to above belong to whole and stay valid.
        laying.cut.rich = laying.whole.rich;
        laying.cut.rich.CutAt(static_cast<size_t>(glyphs[glyph].character));
        laying.cut.Shape(*laying.font, fontSize, language.code, language.isRightToLeft);
        LayAt(laying, fontSize, wraps);
    };
    // Halves the range between a count taken to fit and one known not to. Of 10 glyphs it tries 5,
    // and if they fit, 7. Zero is not tested: if nothing fits, the dots stand alone.
    size_t enough = 0;
    for (size_t tooMany = glyphs.size(); tooMany - enough > 1;) {
        const size_t middle = (enough + tooMany) / 2;
        cutBefore(middle);
        (Fits(laying) ? enough : tooMany) = middle;
    }
    // The last try may have been one that was too long, so the best is laid out again.
    cutBefore(enough);
}

// Lines are made about as long as each other, so that no word is left alone on the last one. Only longer texts that
// begin at a side fill their lines.
void Text::Balance(Laid& laying) const
{
    constexpr size_t LinesOfLabel = 3;
    const size_t lines = laying.layout.lines.size();
    // A text at a side with four lines or more is left alone; a centred one is balanced at
    // whatever length.
    if (lines > 1 && (align == TextAlign::Center || lines <= LinesOfLabel) && laying.options.wraps &&
        !laying.BreaksWords())
        laying.layout.Balance(laying.whole, laying.options);
}

Vec2 Text::PreferredSize(float width) const
{
    static TextLayout measured;
    // Measures the whole text at its full size, even when it is shown smaller or cut. A width of 0
    // means no wrapping.
    measured.Lay(Lay().whole, {fontSize, width, characterSpacing, lineSpacing, width > 0});
    return measured.size;
}

float Text::DrawnSize() const
{
    return Lay().options.fontSize;
}

bool Text::Overflows() const
{
    // True when shrinking went as far as it may and the text is still too large.
    return Size().x > 0 && overflow != TextOverflow::Overflow && !Fits(Lay());
}

int Text::LineCount() const
{
    return static_cast<int>(Lay().layout.lines.size());
}

int Text::CharacterCount() const
{
    // Counts the whole text, with the characters that dots have replaced; a sprite or a line break
    // counts as one.
    return static_cast<int>(Lay().whole.rich.characters.size());
}

Vec2 Text::Origin(const Laid& layout, int line) const
{
    const Rect rect = LocalRect();
    // Negative when the line is wider than the box; a centred line then sticks out equally on both
    // sides.
    float free = rect.width - layout.layout.lines[static_cast<size_t>(line)].width;
    float x = align == TextAlign::Left ? 0 : align == TextAlign::Center ? free / 2 : free;
    // With 100 free, Left gives 0 and turns into 100 when read from the right. A centred line has
    // no side to swap.
    if (align != TextAlign::Center && layout.Shown().isRightToLeft)
        x = free - x; // where a line begins is at the other side
    float below = rect.height - layout.layout.size.y;
    float y = verticalAlign == TextVerticalAlign::Top      ? 0
              : verticalAlign == TextVerticalAlign::Middle ? below / 2
                                                           : below;
    // The height is the same for all lines; callers add the baseline of theirs.
    return {rect.x + x, rect.Top() - y};
}

Rect Text::CharacterBounds(int index) const
{
    const Laid& laying = Lay();
    const TextLayout::Glyph* nearest = nullptr; // a letter may stand for several characters, and marks have no width
    for (const TextLayout::Glyph& glyph : laying.layout.glyphs) {
        const int character = glyph.shaped->character;
        // Takes the last glyph that begins at or before the index. If one glyph stands for
        // characters 3 to 5, index 4 finds it. Of several for the same character the widest wins,
        // so a mark does not hide its letter.
        if (character <= index &&
            (!nearest || character > nearest->shaped->character ||
             (character == nearest->shaped->character && glyph.shaped->advance > nearest->shaped->advance)))
            nearest = &glyph;
    }
    const std::u32string& characters = laying.Shown().rich.characters;
    // An index past the end asks for the place where the next character would go, and gets a
    // rectangle without width.
    const bool isBehind = index >= static_cast<int>(characters.size());
    // An empty text has no nearest glyph, so back is not called on it. After a final line break
    // the place is at the start of the last line.
    const bool isOnNewLine = !nearest || (isBehind && characters.back() == '\n');
    const int line = isOnNewLine ? static_cast<int>(laying.layout.lines.size()) - 1 : nearest->line;
    const float size = laying.options.fontSize * (isOnNewLine ? 1 : nearest->shaped->size);
    // The rectangle reaches a quarter of the size below the baseline: at 40, 10 below and 30
    // above.
    const Vec2 corner =
        Origin(laying, line) + Vec2{0, laying.layout.lines[static_cast<size_t>(line)].baseline - size * 0.25f};
    if (isOnNewLine)
        return {corner.x, corner.y, 0, size};
    const float width = nearest->shaped->advance * size;
    if (!isBehind)
        return {corner.x + nearest->x, corner.y, width, size};
    // An odd level runs from right to left, so what follows the letter is at its left edge.
    return {corner.x + nearest->x + (nearest->shaped->level % 2 ? 0 : width), corner.y, 0, size};
}

void Text::FillMesh(Mesh& mesh)
{
    static std::vector<TextPainter::Letter> letters; // one text after the other uses the same memory
    letters.clear();
    bool isWhole = true;
    const Laid& laying = Lay();
    const RichText& rich = laying.Shown().rich;
    for (const TextLayout::Glyph& glyph : laying.layout.glyphs) {
        const ShapedGlyph& shaped = *glyph.shaped;
        // Hidden letters are left out here but keep their room in the layout. A negative count
        // shows all.
        if (visibleCharacters >= 0 && shaped.character >= visibleCharacters)
            continue;
        const float size = laying.options.fontSize * shaped.size;
        const float baseline = laying.layout.lines[static_cast<size_t>(glyph.line)].baseline;
        TextPainter::Letter letter;
        // The address stays good until the letters are drawn, even if later glyphs are added to
        // the atlas. Without a font there is no glyph to look up.
        letter.picture = shaped.font ? &FindGlyph(*shaped.font, shaped.glyph, size) : nullptr;
        isWhole &= !letter.picture || letter.picture->isThere;
        letter.span = &rich.spans[rich.spanOf[static_cast<size_t>(shaped.character)]];
        letter.pen = Origin(laying, glyph.line) + Vec2{glyph.x, baseline} + shaped.offset * size;
        letter.size = size;
        letter.advance = shaped.advance * size;
        if (shaped.font)
            letter.growth = shaped.font->Growth(style.outline.a != 0);
        if (glyphEffect) {
            // The effect starts from a letter at rest: no shift, no rotation, scale 1 and no
            // colour of its own.
            Glyph effect{shaped.character, {}, 0, 1, {}};
            glyphEffect(effect);
            letter.shift = effect.offset;
            letter.rotation = effect.rotation;
            letter.scale = effect.scale;
            letter.color = effect.color;
        }
        letters.push_back(letter);
    }
    TextPainter(mesh, style).Draw(letters);
    // Some glyphs were put off for lack of time; without another drawing they would stay missing.
    if (!isWhole)
        Redraw();
}
