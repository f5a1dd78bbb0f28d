/*
 * Builds the mesh of a sprite, a texture or a plain rectangle. FillMesh fits the picture into the
 * object's rectangle, then picks the radial, tiled, sliced or simple way; the last three end in
 * AddWithin, which cuts each piece to what is visible. Setting a picture raises wish, by which a
 * fetched sprite that arrives late is told from the one wanted now.
 */
#include "engine/render/Image.h"

#include <array>
#include <numbers>

COMPONENT(Image)

namespace {

constexpr uint32_t White = 0xffffffff;

// The part of a picture that lies within the visible rectangle.
void AddWithin(Mesh& mesh, const Rect& place, const Rect& uv, const Rect& visible)
{
    const Rect seen = place.Intersection(visible);
    // Also keeps a place without width or height away from the divisions below.
    if (seen.width <= 0 || seen.height <= 0)
        return;
    const Vec2 scale{uv.width / place.width, uv.height / place.height};
    // Places count upwards but uv counts down from the top, so the offset is what was cut off
    // above. If only the lower half is seen, uv starts halfway down.
    const Rect seenUv{uv.x + (seen.x - place.x) * scale.x, uv.y + (place.Top() - seen.Top()) * scale.y,
                      seen.width * scale.x, seen.height * scale.y};
    mesh.AddQuad(seen, seenUv, White);
}

// The pixels of a sprite within a rectangle that stands for all of it, with the edges that were trimmed.
Rect TrimmedPlace(const SpriteData& sprite, const Rect& place)
{
    // A sprite 100 wide shown at 200 has scale 2, so 10 trimmed pixels on the left move the quad
    // 20 to the right.
    const Vec2 scale{place.width / sprite.size.x, place.height / sprite.size.y};
    const Rect& t = sprite.trimmed;
    return {place.x + t.x * scale.x, place.y + t.y * scale.y, t.width * scale.x, t.height * scale.y};
}

// Where a sprite is cut along one axis: four places, and how far into its pixels each of them is.
struct Cut {
    float place;
    float part;
};
using Cuts = std::array<Cut, 4>;

// Margins that do not fit shrink together.
Cuts CutsOf(float from, float length, float first, float last, float trimFrom, float trimTo, float whole)
{
    first = std::max(first, trimFrom); // a margin narrower than the trimmed edge would show the sprite next to it
    last = std::max(last, whole - trimTo);
    // Margins of 30 and 30 in a length of 40 shrink by 2/3 to 20 each and leave no middle. Those
    // that fit keep their size.
    const float shrink = first + last > length && first + last > 0 ? length / (first + last) : 1;
    const float pixels = trimTo - trimFrom;
    // An untrimmed sprite 100 wide with margins of 20, drawn 200 wide, is cut at 0, 20, 180 and
    // 200, with parts 0, 0.2, 0.8 and 1.
    return {{{from + trimFrom * shrink, 0},
             {from + first * shrink, (first - trimFrom) / pixels},
             {from + length - last * shrink, (whole - last - trimFrom) / pixels},
             {from + length - (whole - trimTo) * shrink, 1}}};
}

// Corners keep their size, edges stretch one way, the middle both.
void AddSliced(Mesh& mesh, const SpriteData& sprite, const Rect& place, const Rect& visible)
{
    const Margins& m = sprite.margins;
    const Rect& t = sprite.trimmed;
    const Rect& uv = sprite.uv;
    const Cuts xs = CutsOf(place.x, place.width, m.left, m.right, t.x, t.Right(), sprite.size.x);
    const Cuts ys = CutsOf(place.y, place.height, m.bottom, m.top, t.y, t.Top(), sprite.size.y);
    // Nine pieces, each between two neighbouring cuts on both axes; those without a middle or
    // margin are empty and AddWithin drops them. The cuts count from below, hence 1 minus the
    // upper part for uv.
    for (size_t row = 0; row < 3; ++row)
        for (size_t column = 0; column < 3; ++column) {
            const Cut &left = xs[column], &right = xs[column + 1];
            const Cut &bottom = ys[row], &top = ys[row + 1];
            AddWithin(mesh, {left.place, bottom.place, right.place - left.place, top.place - bottom.place},
                      {uv.x + left.part * uv.width, uv.y + (1 - top.part) * uv.height,
                       (right.part - left.part) * uv.width, (top.part - bottom.part) * uv.height},
                      visible);
        }
}

void AddTiled(Mesh& mesh, const SpriteData& sprite, const Rect& place)
{
    // Tiles start at the lower left corner, and those that stick out on the right or at the top
    // are cut by AddWithin.
    for (float y = place.y; y < place.Top(); y += sprite.size.y)
        for (float x = place.x; x < place.Right(); x += sprite.size.x)
            AddWithin(mesh, TrimmedPlace(sprite, {x, y, sprite.size.x, sprite.size.y}), sprite.uv, place);
}

// A fan of triangles round the middle, its outer corners on the rectangle's edge. Each eighth of a turn ends one, so
// that none cuts off a corner.
void AddRadial(Mesh& mesh, const Rect& place, const Rect& uv, float amount, float start, bool isBackwards)
{
    constexpr float Eighth = 45;
    float end = std::clamp(amount, 0.0f, 1.0f) * 360;
    // How far the start lies past the last eighth. From 30, the first stop comes after 15 degrees
    // going forwards, at 45, and after 30 going backwards, at 0.
    float untilCorner = std::fmod(start, Eighth);
    std::vector<float> stops{0};
    for (float at = isBackwards ? untilCorner : Eighth - untilCorner; at < end; at += Eighth)
        stops.push_back(at);
    stops.push_back(end);

    auto corner = [&](float turned) {
        float angle = (start + (isBackwards ? -turned : turned)) * std::numbers::pi_v<float> / 180;
        // Sine for x and cosine for y make 0 degrees point up and angles grow clockwise.
        Vec2 direction{std::sin(angle), std::cos(angle)};
        // Stretches the direction until its longer side is 0.5, which puts it on the edge of a
        // unit square. At 45 degrees both sides are about 0.707, and the point is the corner (1,
        // 1). The square is then stretched to the rectangle, so eighths meet its corners whatever
        // its shape.
        float reach = 0.5f / std::max(std::abs(direction.x), std::abs(direction.y));
        Vec2 at{0.5f + direction.x * reach, 0.5f + direction.y * reach};
        return Vertex{{place.x + at.x * place.width, place.y + at.y * place.height},
                      {uv.x + at.x * uv.width, uv.y + (1 - at.y) * uv.height},
                      White};
    };
    Vertex middle{place.Center(), uv.Center(), White};
    std::vector<Vertex> triangles;
    for (size_t i = 1; i < stops.size(); ++i)
        triangles.insert(triangles.end(), {middle, corner(stops[i - 1]), corner(stops[i])});
    mesh.AddTriangles(triangles);
}

} // namespace

void Image::WhenCreated()
{
    // Filled takes this as a share of the rectangle and does not limit it again.
    fill = std::clamp(fill, 0.0f, 1.0f);
    // Only an object without a size of its own takes the sprite's; with its anchors apart, a zero
    // size is left alone.
    if (sprite && SizeDelta() == Vec2() && AnchorMin() == AnchorMax())
        UseNativeSize();
}

void Image::SetSprite(Sprite newSprite)
{
    // Raised before the early return, so that even setting the same sprite again cancels a fetch
    // under way.
    ++wish;
    isMissing = false;
    if (sprite == newSprite && !texture)
        return;
    sprite = std::move(newSprite);
    texture = nullptr;
    Redraw();
}

void Image::SetSprite(std::string_view key)
{
    SetSprite(Sprite());
    // Has to follow SetSprite, which clears it. Until the sprite arrives, FillMesh draws nothing
    // in place of a plain rectangle.
    isMissing = true;
    // The number is captured after SetSprite has raised it; any later sprite or texture raises it
    // again, and this answer is then dropped.
    Sprite::Fetch(key, WhileAlive(this, [this, asked = wish](Sprite found) {
                      if (asked != wish)
                          return;
                      SetSprite(std::move(found));
                      // Set after SetSprite for the same reason as above: an empty answer keeps
                      // the image hidden.
                      isMissing = !sprite;
                  }));
}

void Image::SetTexture(std::shared_ptr<const Texture> newTexture)
{
    ++wish;
    isMissing = false;
    texture = std::move(newTexture);
    Redraw();
}

void Image::SetKind(ImageKind newKind)
{
    kind = newKind;
    Redraw();
}

void Image::SetFill(float amount)
{
    // Limited before comparing, so 1.5 on a full image causes no new mesh.
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (fill == amount)
        return;
    fill = amount;
    Redraw();
}

Vec2 Image::OwnSize() const
{
    if (texture)
        return {static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    return sprite ? sprite->size : Vec2();
}

void Image::UseNativeSize()
{
    if (OwnSize() != Vec2())
        SetSize(OwnSize());
}

Rect Image::Fitted() const
{
    const Rect place = LocalRect();
    const Vec2 own = OwnSize();
    // A picture without size has no proportions to keep, and its zero sides must not be divided
    // by.
    if ((!keepsAspect && !covers) || own == Vec2())
        return place;
    const Vec2 scale{place.width / own.x, place.height / own.y};
    // A 100x50 picture in a 200x200 rectangle has scales 2 and 4: keeping its aspect gives
    // 200x100, covering gives 400x200, which juts out on both sides.
    const Vec2 size = own * (covers ? std::max(scale.x, scale.y) : std::min(scale.x, scale.y));
    return {place.Center().x - size.x / 2, place.Center().y - size.y / 2, size.x, size.y};
}

Rect Image::Filled(Rect place) const
{
    // With a fill of 0.25, going backwards starts at 0.75 and shows the last quarter.
    const float start = fillsBackwards ? 1 - fill : 0;
    if (kind == ImageKind::FilledHorizontal)
        return {place.x + start * place.width, place.y, fill * place.width, place.height};
    if (kind == ImageKind::FilledVertical)
        return {place.x, place.y + start * place.height, place.width, fill * place.height};
    return place;
}

void Image::FillMesh(Mesh& mesh)
{
    if (isMissing || ((keepsAspect || covers) && OwnSize() == Vec2()))
        return;
    const Rect place = Fitted();
    // A texture wins over a sprite, here as in OwnSize; SetTexture leaves the sprite in place.
    const SpriteData* shown = sprite && !texture ? &*sprite : nullptr;
    mesh.Use(shown ? shown->texture.get() : texture.get());
    const Rect pixels = shown ? TrimmedPlace(*shown, place) : place;
    const Rect uv = shown ? shown->uv : Rect{0, 0, 1, 1};
    // The order matters: a sprite with margins is sliced even if its kind is a horizontal or
    // vertical fill, and Filled then cuts the slices. For other kinds Filled changes nothing. A
    // covering picture is cut to the object's own rectangle, as its place is larger.
    if (kind == ImageKind::FilledRadial)
        AddRadial(mesh, pixels, uv, fill, fillStart, fillsBackwards);
    else if (shown && kind == ImageKind::Tiled)
        AddTiled(mesh, *shown, place);
    else if (shown && (kind == ImageKind::Sliced || shown->margins != Margins()))
        AddSliced(mesh, *shown, place, Filled(place));
    else
        AddWithin(mesh, pixels, uv, Filled(covers ? LocalRect() : place));
}
