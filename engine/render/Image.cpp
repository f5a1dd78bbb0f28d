#include "engine/render/Image.h"

#include <array>
#include <numbers>

COMPONENT(Image)

namespace {

constexpr uint32_t White = 0xffffffff;

Rect PartOf(const Rect& whole, float x, float y, float width, float height) // in parts, from the lower left
{
    return {whole.x + x * whole.width, whole.y + y * whole.height, width * whole.width, height * whole.height};
}

Rect PartOfUv(const Rect& uv, float x, float y, float width, float height) // the same, rows from the top
{
    return {uv.x + x * uv.width, uv.y + (1 - y - height) * uv.height, width * uv.width, height * uv.height};
}

// The pixels of a sprite within a rectangle that stands for all of it, with the edges that were trimmed.
Rect TrimmedPlace(const SpriteData& sprite, const Rect& place)
{
    float x = place.width / sprite.size.x;
    float y = place.height / sprite.size.y;
    return {place.x + sprite.trimmed.x * x, place.y + sprite.trimmed.y * y, sprite.trimmed.width * x,
            sprite.trimmed.height * y};
}

// Corners keep their size, edges stretch one way, the middle both. Margins that do not fit shrink together.
void AddSliced(Mesh& mesh, const SpriteData& sprite, const Rect& place)
{
    const Margins& m = sprite.margins;
    auto stops = [](float from, float length, float first, float last, float trimFrom, float trimTo, float whole) {
        first = std::max(first, trimFrom); // a margin narrower than the trimmed edge would show the sprite next to it
        last = std::max(last, whole - trimTo);
        float shrink = first + last > length && first + last > 0 ? length / (first + last) : 1;
        std::array<std::pair<float, float>, 4> result; // place, and part of the sprite's pixels
        float pixels = trimTo - trimFrom;
        result[0] = {from + trimFrom * shrink, 0};
        result[1] = {from + first * shrink, (first - trimFrom) / pixels};
        result[2] = {from + length - last * shrink, (whole - last - trimFrom) / pixels};
        result[3] = {from + length - (whole - trimTo) * shrink, 1};
        return result;
    };
    const Rect& t = sprite.trimmed;
    auto xs = stops(place.x, place.width, m.left, m.right, t.x, t.Right(), sprite.size.x);
    auto ys = stops(place.y, place.height, m.bottom, m.top, t.y, t.Top(), sprite.size.y);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            Rect part{xs[column].first, ys[row].first, xs[column + 1].first - xs[column].first,
                      ys[row + 1].first - ys[row].first};
            if (part.width > 0 && part.height > 0)
                mesh.AddQuad(part,
                             PartOfUv(sprite.uv, xs[column].second, ys[row].second,
                                      xs[column + 1].second - xs[column].second, ys[row + 1].second - ys[row].second),
                             White);
        }
}

void AddTiled(Mesh& mesh, const SpriteData& sprite, const Rect& place)
{
    for (float y = 0; y < place.height; y += sprite.size.y)
        for (float x = 0; x < place.width; x += sprite.size.x) {
            float width = std::min(sprite.size.x, place.width - x);
            float height = std::min(sprite.size.y, place.height - y);
            const Rect& t = sprite.trimmed;
            mesh.AddQuad({place.x + x, place.y + y, width, height},
                         PartOfUv(sprite.uv, -t.x / t.width, -t.y / t.height, width / t.width, height / t.height),
                         White);
        }
}

// A fan of triangles round the middle, its outer corners on the rectangle's edge. Each eighth of a turn ends one, so
// that none cuts off a corner.
void AddRadial(Mesh& mesh, const Rect& place, const Rect& uv, float amount, float start, bool isBackwards)
{
    constexpr float Eighth = 45;
    float end = amount * 360;
    float untilCorner = std::fmod(start, Eighth);
    std::vector<float> stops{0};
    for (float at = isBackwards ? untilCorner : Eighth - untilCorner; at < end; at += Eighth)
        stops.push_back(at);
    stops.push_back(end);

    auto corner = [&](float turned) {
        float angle = (start + (isBackwards ? -turned : turned)) * std::numbers::pi_v<float> / 180;
        Vec2 direction{std::sin(angle), std::cos(angle)};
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
    if (sprite && SizeDelta() == Vec2() && AnchorMin() == AnchorMax())
        UseNativeSize();
}

void Image::SetSprite(Sprite newSprite)
{
    if (sprite == newSprite && !texture)
        return;
    sprite = std::move(newSprite);
    texture = nullptr;
    Redraw();
}

void Image::SetSprite(std::string_view key)
{
    Sprite loaded;
    loaded.SetText(key);
    SetSprite(std::move(loaded));
    if (!sprite)
        SetAlpha(0);
}

void Image::SetTexture(std::shared_ptr<const Texture> newTexture)
{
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
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (fill == amount)
        return;
    fill = amount;
    Redraw();
}

void Image::UseNativeSize()
{
    if (sprite)
        SetSize(sprite->size);
    else if (texture)
        SetSize({static_cast<float>(texture->Width()), static_cast<float>(texture->Height())});
}

Rect Image::Fitted() const
{
    Rect place = LocalRect();
    Vec2 own = sprite ? sprite->size : Vec2{1, 1};
    if (!keepsAspect || !sprite)
        return place;
    float scale = std::min(place.width / own.x, place.height / own.y);
    Vec2 size = own * scale;
    return {place.Center().x - size.x / 2, place.Center().y - size.y / 2, size.x, size.y};
}

void Image::FillMesh(Mesh& mesh)
{
    mesh.Use(texture ? texture.get() : sprite ? sprite->texture.get() : nullptr);
    Rect place = Fitted();
    Rect uv{0, 0, 1, 1};
    if (sprite && !texture) {
        bool hasMargins = sprite->margins != Margins();
        if (kind == ImageKind::Sliced || (kind == ImageKind::Simple && hasMargins))
            return AddSliced(mesh, *sprite, place);
        if (kind == ImageKind::Tiled)
            return AddTiled(mesh, *sprite, place);
        place = TrimmedPlace(*sprite, place);
        uv = sprite->uv;
    }
    float start = fillsBackwards ? 1 - fill : 0;
    if (kind == ImageKind::FilledHorizontal)
        mesh.AddQuad(PartOf(place, start, 0, fill, 1), PartOfUv(uv, start, 0, fill, 1), White);
    else if (kind == ImageKind::FilledVertical)
        mesh.AddQuad(PartOf(place, 0, start, 1, fill), PartOfUv(uv, 0, start, 1, fill), White);
    else if (kind == ImageKind::FilledRadial)
        AddRadial(mesh, place, uv, fill, fillStart, fillsBackwards);
    else
        mesh.AddQuad(place, uv, White);
}
