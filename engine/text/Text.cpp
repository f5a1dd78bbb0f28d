#include "engine/text/Text.h"

#include "engine/text/Font.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <cmath>

COMPONENT(Text)

namespace {

struct CurrentLanguage {
    std::string code = "en";
    std::string font = "Baloo2-ExtraBold";
    bool isRightToLeft = false;
} language;

std::vector<Text*> living;

enum Pass { LipPass, OutlinePass, FacePass, PassCount };

// Two numbers from 0 to 1 for the shader: where the edge is cut, and how steep it is.
uint32_t PackEdge(float cut, float steepness)
{
    auto part = [](float value) { return static_cast<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 65535); };
    return part(cut) | part(steepness / 256) << 16;
}

constexpr float CutPerEm = static_cast<float>(Font::RasterSize) / (2 * Font::Spread);

} // namespace

struct Text::Laid {
    ShapedText shaped;
    TextLayout layout;
    TextLayoutOptions options;
    std::string shapedText; // what shaped was made from
    const Font* shapedFont = nullptr;

    bool BreaksWords() const // one was longer than a line
    {
        return std::any_of(layout.lines.begin() + 1, layout.lines.end(), [this](const TextLayout::Line& line) {
            return line.glyphCount > 0 && !shaped.mayBreakBefore[static_cast<size_t>(
                                              shaped.glyphs[static_cast<size_t>(line.firstGlyph)].character)];
        });
    }
};

void Text::SetLanguage(std::string_view languageCode, std::string_view newFont, bool isRightToLeft)
{
    language = {std::string(languageCode), std::string(newFont), isRightToLeft};
    for (Text* each : living) {
        each->laid.reset();
        each->Relay();
    }
}

void Text::WhenCreated()
{
    living.push_back(this);
    if (!hasOwnStyle)
        style = FindTextStyle(preset);
}

void Text::WhenDestroyed()
{
    std::erase(living, this);
}

void Text::Relay()
{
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
    SetText(FormatNumber(std::round(number), "#,##0"));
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
    hasOwnStyle = false;
    Redraw();
}

void Text::SetStyle(const TextStyle& newStyle)
{
    style = newStyle;
    hasOwnStyle = true;
    Redraw();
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
    TextOverflow wanted = shrinks ? TextOverflow::Shrink : TextOverflow::Overflow;
    if (wanted == overflow && newMinSize == minSize)
        return;
    overflow = wanted;
    minSize = newMinSize;
    Relay();
}

void Text::SetAlign(TextAlign newAlign)
{
    align = newAlign;
    Redraw();
}

void Text::SetLineSpacing(float factor)
{
    lineSpacing = factor;
    Relay();
}

void Text::SetCharacterSpacing(float units)
{
    characterSpacing = units;
    Relay();
}

void Text::SetVisibleCharacters(int count)
{
    if (visibleCharacters == count)
        return;
    visibleCharacters = count;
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
    if (!laid)
        laid = std::make_shared<Laid>();
    isLayoutStale = false;
    Font* wanted = Font::Find(font.empty() ? language.font : font);
    Font& used = wanted ? *wanted : Font::Default();
    if (laid->shapedFont != &used || laid->shapedText != text) {
        RichText rich = isPlain ? RichText::Plain(text) : RichText::Parse(text);
        laid->shaped = ShapedText::Shape(std::move(rich), used, fontSize, language.code, language.isRightToLeft);
        laid->shapedText = text;
        laid->shapedFont = &used;
    }

    bool hasRoom = Size().x > 0 && overflow != TextOverflow::Overflow;
    bool isOneLine = Size().y > 0 && Size().y < fontSize * 2 && overflow != TextOverflow::Wrap;
    if (!hasRoom || overflow != TextOverflow::Shrink)
        LayAt(*laid, fontSize, hasRoom && !isOneLine);
    else if (!isOneLine)
        LayToFit(*laid, true);
    else
        LayInBestLines(*laid);
    if (align == TextAlign::Center)
        Balance(*laid);
    return *laid;
}

void Text::LayAt(Laid& laying, float size, bool wraps) const
{
    float width = overflow == TextOverflow::Overflow ? 0 : std::max(Size().x, 0.0f);
    laying.options = {size, width, characterSpacing * size / fontSize, lineSpacing, wraps};
    laying.layout.Lay(laying.shaped, laying.options);
}

// Answers the size at which it fits, or the smallest allowed.
float Text::LayToFit(Laid& laying, bool wraps) const
{
    const Vec2 room = Size();
    float size = fontSize;
    LayAt(laying, size, wraps);
    auto fits = [&] {
        return laying.layout.size.x <= room.x + 0.5f && (room.y <= 0 || laying.layout.size.y <= room.y * 1.15f);
    };
    while (!fits() && size > minSize) {
        float factor = wraps ? 0.94f : room.x / laying.layout.size.x;
        size = std::max(minSize, size * std::clamp(factor, 0.5f, 0.99f));
        LayAt(laying, size, wraps);
    }
    return size;
}

// A label stands on one line, unless a translation is so long that two lines can be read much better.
void Text::LayInBestLines(Laid& laying) const
{
    constexpr float MuchSmaller = 0.62f;
    float onOneLine = LayToFit(laying, false);
    if (onOneLine >= fontSize * MuchSmaller)
        return;
    float onSeveral = LayToFit(laying, true);
    if (onSeveral <= onOneLine || laying.BreaksWords())
        LayToFit(laying, false);
}

// Centred lines are made about as long as each other, so that no word is left alone on the last one.
void Text::Balance(Laid& laying) const
{
    const size_t lines = laying.layout.lines.size();
    if (lines < 2 || !laying.options.wraps || laying.BreaksWords())
        return;
    float enough = laying.options.width;
    float tooNarrow = enough / 2;
    for (int step = 0; step < 5; ++step) {
        laying.options.width = (enough + tooNarrow) / 2;
        laying.layout.Lay(laying.shaped, laying.options);
        bool isEnough = laying.layout.lines.size() == lines && !laying.BreaksWords();
        (isEnough ? enough : tooNarrow) = laying.options.width;
    }
    laying.options.width = enough;
    laying.layout.Lay(laying.shaped, laying.options);
}

Vec2 Text::PreferredSize(float width) const
{
    Lay();
    TextLayout layout;
    layout.Lay(laid->shaped, {fontSize, width, characterSpacing, lineSpacing, width > 0});
    return layout.size;
}

int Text::LineCount() const
{
    return static_cast<int>(Lay().layout.lines.size());
}

int Text::CharacterCount() const
{
    const std::u32string& characters = Lay().shaped.rich.characters;
    return static_cast<int>(
        std::count_if(characters.begin(), characters.end(), [](char32_t character) { return character != '\n'; }));
}

Vec2 Text::Origin(const Laid& layout, int line) const
{
    const Rect rect = LocalRect();
    float free = rect.width - layout.layout.lines[static_cast<size_t>(line)].width;
    float x = align == TextAlign::Left ? 0 : align == TextAlign::Center ? free / 2 : free;
    if (align != TextAlign::Center && layout.shaped.isRightToLeft)
        x = free - x; // where a line begins is at the other side
    float below = rect.height - layout.layout.size.y;
    float y = verticalAlign == TextVerticalAlign::Top      ? 0
              : verticalAlign == TextVerticalAlign::Middle ? below / 2
                                                           : below;
    return {rect.x + x, rect.Top() - y};
}

Rect Text::CharacterBounds(int index) const
{
    const Laid& layout = Lay();
    for (const TextLayout::Glyph& glyph : layout.layout.glyphs)
        if (glyph.shaped->character == index) {
            Vec2 origin = Origin(layout, glyph.line);
            float size = layout.options.fontSize * glyph.shaped->size;
            float baseline = layout.layout.lines[static_cast<size_t>(glyph.line)].baseline;
            return {origin.x + glyph.x, origin.y + baseline - size * 0.25f, glyph.shaped->advance * size, size};
        }
    const TextLayout::Line& last = layout.layout.lines.back();
    Vec2 origin = Origin(layout, static_cast<int>(layout.layout.lines.size()) - 1);
    return {origin.x + last.width, origin.y + last.baseline - fontSize * 0.25f, 0, layout.options.fontSize};
}

void Text::FillMesh(Mesh& mesh)
{
    const Laid& layout = Lay();
    // All of one kind before the next, or an outline would cut the letter it is joined to.
    for (int pass = style.outline.a > 0 ? LipPass : FacePass; pass < PassCount; ++pass)
        DrawPass(mesh, layout, pass);
}

void Text::DrawPass(Mesh& mesh, const Laid& layout, int pass) const
{
    if (pass == LipPass && style.lip == 0)
        return;
    for (const TextLayout::Glyph& glyph : layout.layout.glyphs) {
        const ShapedGlyph& shaped = *glyph.shaped;
        if (visibleCharacters >= 0 && shaped.character >= visibleCharacters)
            continue;
        const RichSpan& span =
            layout.shaped.rich.spans[layout.shaped.rich.spanOf[static_cast<size_t>(shaped.character)]];
        const float size = layout.options.fontSize * shaped.size;
        const float baseline = layout.layout.lines[static_cast<size_t>(glyph.line)].baseline;
        Vec2 pen = Origin(layout, glyph.line) + Vec2{glyph.x, baseline} + shaped.offset * size;
        if (pass == LipPass)
            pen.y -= style.lip * size;

        Glyph effect{shaped.character, {}, 0, 1, {}};
        if (glyphEffect)
            glyphEffect(effect);

        Color top = pass == FacePass ? span.color.value_or(style.faceTop) : style.outline;
        Color bottom = pass == FacePass ? span.color.value_or(style.faceBottom) : style.outline;
        Rect place, uv;
        uint32_t edge = 0;
        if (span.sprite) {
            if (pass != FacePass)
                continue;
            float height = size * 1.1f;
            place = {0, -size * 0.25f, height * span.sprite->size.x / span.sprite->size.y, height};
            uv = span.sprite->uv;
            mesh.Use(span.sprite->texture.get());
            top = bottom = Color();
        } else {
            const AtlasGlyph& drawn = FindGlyph(*shaped.font, shaped.glyph);
            if (!drawn.page)
                continue;
            mesh.Use(drawn.page);
            place = {drawn.place.x * size, drawn.place.y * size, drawn.place.width * size, drawn.place.height * size};
            uv = drawn.uv;
            float grown = (pass == FacePass ? 0 : style.outlineWidth) + (span.isBold ? 0.015f : 0);
            float steepness = 2 * Font::Spread * size / Font::RasterSize;
            if (pass == LipPass)
                steepness *= 1 - std::min(0.95f, style.softness);
            edge = PackEdge(0.5f - grown * CutPerEm, steepness);
        }

        Vec2 middle = pen + Vec2{shaped.advance * size / 2, size * 0.35f};
        float turn = effect.rotation * 3.14159265f / 180;
        auto corner = [&](float x, float y, float u, float v) {
            Vec2 at = pen + Vec2{x, y};
            Vec2 from = (at - middle) * effect.scale;
            at = middle + effect.offset +
                 Vec2{from.x * std::cos(turn) - from.y * std::sin(turn),
                      from.x * std::sin(turn) + from.y * std::cos(turn)};
            float height = std::clamp((y + 0.05f * size) / (0.75f * size), 0.0f, 1.0f);
            return Vertex{at, {u, v}, (Mix(bottom, top, height) * effect.color).Packed(), edge};
        };
        mesh.AddQuad({corner(place.x, place.y, uv.x, uv.y + uv.height), corner(place.x, place.Top(), uv.x, uv.y),
                      corner(place.Right(), place.Top(), uv.x + uv.width, uv.y),
                      corner(place.Right(), place.y, uv.x + uv.width, uv.y + uv.height)});

        if (span.isStruck && pass == FacePass) {
            mesh.Use(nullptr);
            mesh.AddQuad({pen.x, pen.y + size * 0.26f, shaped.advance * size, size * 0.07f}, {}, bottom.Packed());
        }
    }
}
