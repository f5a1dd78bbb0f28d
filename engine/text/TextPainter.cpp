/*
 * Turns placed letters into textured quads in a mesh, layer by layer: outlines, faces, sprites,
 * then the bars of struck text. Glyphs go through Cut, which grows and trims a picture, while
 * sprites and bars reach AddQuad directly; there every quad gets its turn, scale and colours.
 * Glyph measures are in ems until they are multiplied by the letter's size. The texture is chosen
 * with mesh.Use before the quads that need it are added.
 */
#include "engine/text/TextPainter.h"

#include "engine/text/Font.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float BoldGrowth = 0.015f;
constexpr float SpriteHeight = 1.1f;

// Two numbers from 0 to 1 for the shader: where the edge is cut, and how steep it is.
uint32_t PackEdge(float growth, float size, float softness)
{
    constexpr float Range = 2 * AtlasGlyph::Reach; // in ems, from black to white
    auto part = [](float value) { return static_cast<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 65535); };
    // The cut is in the lower 16 bits, the steepness in the upper. Growth 0 cuts at 0.5, stored as
    // 32767; more growth lowers the cut and thickens the letter. Softness stops at 0.95, or the
    // edge would lose its slope altogether.
    return part(0.5f - growth / Range) | part(Range * size * (1 - std::min(0.95f, softness)) / 256) << 16;
}

// The border is wide enough for outlines. Without one, most of it is empty and need not be drawn.
void Trim(Rect& place, Rect& uv, float growth, float size)
{
    constexpr float Smoothing = 2; // units; a screen may have half as many pixels
    const float spare = std::max(0.0f, AtlasGlyph::Reach - growth - Smoothing / size);
    // Taken before place shrinks, since the same share has to come off uv or the picture would be
    // stretched.
    const Vec2 part{spare / place.width, spare / place.height};
    place = {place.x + spare, place.y + spare, place.width - 2 * spare, place.height - 2 * spare};
    uv = {uv.x + uv.width * part.x, uv.y + uv.height * part.y, uv.width * (1 - 2 * part.x),
          uv.height * (1 - 2 * part.y)};
}

const Texture* PageOf(const TextPainter::Letter& letter)
{
    return letter.picture ? letter.picture->page : nullptr;
}

// A text whose letters are spread over several pages changes between them once, not at every letter.
template <class Draw> void EachByPage(const std::vector<TextPainter::Letter>& letters, Draw draw)
{
    // Pages are unrelated objects, which a plain < need not order consistently; std::less does.
    const std::less<const Texture*> isBefore;
    // Each round takes the lowest page above the last one, so letters on pages A, B, A are drawn
    // as A, A, B. Letters without a picture are never passed to draw, which is why Cut can use the
    // picture unchecked.
    for (const Texture* last = nullptr;;) {
        const Texture* next = nullptr;
        for (const TextPainter::Letter& letter : letters)
            if (const Texture* page = PageOf(letter); isBefore(last, page) && (!next || isBefore(page, next)))
                next = page;
        if (!next)
            return;
        for (const TextPainter::Letter& letter : letters)
            if (PageOf(letter) == next)
                draw(letter);
        last = next;
    }
}

} // namespace

void TextPainter::Draw(const std::vector<Letter>& letters)
{
    // All outlines come before the first face, or a letter's outline would cover the face of its
    // neighbour.
    if (style.outline.a > 0)
        EachByPage(letters, [this](const Letter& letter) { DrawOutlines(letter); });
    EachByPage(letters, [this](const Letter& letter) { DrawFace(letter); });
    for (const Letter& letter : letters)
        if (letter.span->sprite)
            DrawSprite(letter);
    DrawStrikes(letters);
}

void TextPainter::DrawOutlines(const Letter& letter)
{
    Coat coat{style.outlineWidth, style.lip, style.softness, style.outline, style.outline};
    if (style.lip != 0)
        Cut(letter, coat);
    // The lowered, soft copy lies beneath; this second one is sharp and sits right around the
    // face.
    coat.drop = coat.softness = 0;
    Cut(letter, coat);
}

void TextPainter::DrawFace(const Letter& letter)
{
    Cut(letter, {0, 0, 0, letter.span->color.value_or(style.faceTop), letter.span->color.value_or(style.faceBottom)});
}

void TextPainter::DrawSprite(const Letter& letter)
{
    const SpriteData& sprite = *letter.span->sprite;
    mesh.Use(sprite.texture.get());
    const float height = SpriteHeight * letter.size;
    // At size 40 a sprite of 64 by 32 becomes 88 wide and 44 high, and starts 10 below the pen.
    AddQuad(letter, {0, -0.25f * letter.size, height * sprite.size.x / sprite.size.y, height}, sprite.uv,
            {0, 0, 0, Color(), Color()}, 0);
}

void TextPainter::Cut(const Letter& letter, const Coat& coat)
{
    // Bold counts for outlines too, so they still stand out around the thicker face.
    const float growth = coat.growth + letter.growth + (letter.span->isBold ? BoldGrowth : 0);
    Rect place = letter.picture->place;
    Rect uv = letter.picture->uv;
    // A soft edge fades out into the border, so only sharp coats are trimmed.
    if (coat.softness == 0)
        Trim(place, uv, growth, letter.size);
    mesh.Use(letter.picture->page);
    AddQuad(letter,
            {place.x * letter.size, (place.y - coat.drop) * letter.size, place.width * letter.size,
             place.height * letter.size},
            uv, coat, PackEdge(growth, letter.size, coat.softness));
}

void TextPainter::AddQuad(const Letter& letter, const Rect& place, const Rect& uv, const Coat& coat, uint32_t edge)
{
    // Outline and face turn around this same point, whatever the size of their quads, and so stay
    // together.
    const Vec2 middle{letter.advance / 2, 0.35f * letter.size};
    const float angle = letter.rotation * 3.14159265f / 180;
    const Vec2 right = Vec2{std::cos(angle), std::sin(angle)} * letter.scale;
    auto corner = [&](float x, float y, float u, float v) {
        Vec2 at{x, y};
        if (letter.rotation != 0 || letter.scale != 1) {
            const Vec2 from = at - middle;
            at = middle + Vec2{from.x * right.x - from.y * right.y, from.x * right.y + from.y * right.x};
        }
        // Measured before the turn, so the gradient turns with the letter. At size 100 it runs
        // from 5 below the pen to 70 above, and is half way at 32.5.
        const float height = std::clamp((y / letter.size + 0.05f) / 0.75f, 0.0f, 1.0f);
        return Vertex{
            letter.pen + letter.shift + at, {u, v}, (Mix(coat.bottom, coat.top, height) * letter.color).Packed(), edge};
    };
    mesh.AddQuad({corner(place.x, place.y, uv.x, uv.y + uv.height), corner(place.x, place.Top(), uv.x, uv.y),
                  corner(place.Right(), place.Top(), uv.x + uv.width, uv.y),
                  corner(place.Right(), place.y, uv.x + uv.width, uv.y + uv.height)});
}

void TextPainter::DrawStrikes(const std::vector<Letter>& letters)
{
    for (size_t i = 0; i < letters.size(); ++i) {
        if (!letters[i].span->isStruck)
            continue;
        const Letter& first = letters[i];
        // A pen that does not move right, or is half the size higher or lower, means another line
        // and begins a new bar. Afterwards i is at the last letter of the stretch.
        while (i + 1 < letters.size() && letters[i + 1].span->isStruck && letters[i + 1].pen.x > first.pen.x &&
               std::abs(letters[i + 1].pen.y - first.pen.y) < first.size * 0.5f)
            ++i;
        DrawBar(first, letters[i].pen.x + letters[i].advance);
    }
}

// The font's dash with its middle drawn out: round ends, an outline like that of the letters, and no other texture.
void TextPainter::DrawBar(const Letter& first, float right)
{
    const Font& font = Font::Default();
    const AtlasGlyph& dash = FindGlyph(font, font.GlyphOf(U'—'), first.size);
    if (!dash.page)
        return;
    constexpr float Overhang = 0.06f;
    const float size = first.size;
    const float width = right - first.pen.x + 2 * Overhang * size;
    // Less than half the dash, so that something is left between the ends to draw out.
    const float end = std::min(0.25f, dash.place.width / 2 - 0.01f); // with its border, in ems
    const float left = -(Overhang + AtlasGlyph::Reach) * size;
    // With both ends this adds up to the width plus the border on either side.
    const float middle = width + 2 * (AtlasGlyph::Reach - end) * size;
    const float endUv = dash.uv.width * end / dash.place.width;
    const float bottom = (0.29f - dash.place.height / 2) * size;
    auto draw = [&](const Coat& coat) {
        const uint32_t edge = PackEdge(coat.growth, size, 0);
        auto part = [&](float x, float partWidth, float u, float uvWidth) {
            AddQuad(first, {x, bottom, partWidth, dash.place.height * size}, {u, dash.uv.y, uvWidth, dash.uv.height},
                    coat, edge);
        };
        part(left, end * size, dash.uv.x, endUv);
        part(left + end * size, middle, dash.uv.x + endUv, dash.uv.width - 2 * endUv);
        part(left + end * size + middle, end * size, dash.uv.x + dash.uv.width - endUv, endUv);
    };
    mesh.Use(dash.page);
    if (style.outline.a > 0)
        draw({style.outlineWidth / 3, 0, 0, style.outline, style.outline});
    const Color color = first.span->strike.value_or(style.faceBottom);
    constexpr float Thinner = -0.015f; // than a dash, so that a price can be read below it
    draw({Thinner, 0, 0, color, color});
}
