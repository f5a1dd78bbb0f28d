#include "bake/SpritePainter.h"

#include "bake/Command.h"
#include "engine/core/Files.h"

#include <SDL_image.h>
#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// Tile pictures of all shapes look equally large: the same area, within a longest side.
constexpr float TileSide = 90;
constexpr float LongestTileSide = 101;

struct Bounds {
    int left = 0, top = 0, right = 0, bottom = 0;
    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
};

Bounds VisiblePart(const Picture& picture)
{
    Bounds bounds{picture.width, picture.height, 0, 0};
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.pixels[static_cast<size_t>(y * picture.width + x) * 4 + 3] > 2) {
                bounds = {std::min(bounds.left, x), std::min(bounds.top, y), std::max(bounds.right, x + 1),
                          std::max(bounds.bottom, y + 1)};
            }
    return bounds.right ? bounds : Bounds{0, 0, 1, 1};
}

Picture Crop(const Picture& picture, const Bounds& part)
{
    Picture cropped{part.Width(), part.Height(), 4, {}};
    for (int y = part.top; y < part.bottom; ++y) {
        auto row = picture.pixels.begin() + static_cast<ptrdiff_t>(y * picture.width + part.left) * 4;
        cropped.pixels.insert(cropped.pixels.end(), row, row + static_cast<ptrdiff_t>(part.Width()) * 4);
    }
    return cropped;
}

void Premultiply(Picture& picture)
{
    for (size_t i = 0; i < picture.pixels.size(); i += 4)
        for (size_t c = 0; c < 3; ++c)
            picture.pixels[i + c] = static_cast<uint8_t>((picture.pixels[i + c] * picture.pixels[i + 3] + 127) / 255);
}

// Averages all source pixels under a target pixel; premultiplied, so edges stay clean.
Picture Resize(const Picture& from, int width, int height)
{
    if (from.width == width && from.height == height)
        return from;
    Picture to{width, height, 4, std::vector<uint8_t>(static_cast<size_t>(width * height) * 4)};
    float stepX = static_cast<float>(from.width) / static_cast<float>(width);
    float stepY = static_cast<float>(from.height) / static_cast<float>(height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // At least a pixel wide, so that enlarging blends neighbours.
            float radiusX = std::max(stepX, 1.0f) / 2;
            float radiusY = std::max(stepY, 1.0f) / 2;
            float middleX = (static_cast<float>(x) + 0.5f) * stepX;
            float middleY = (static_cast<float>(y) + 0.5f) * stepY;
            float sum[4] = {};
            float weights = 0;
            for (int sy = static_cast<int>(std::floor(middleY - radiusY)); sy < middleY + radiusY; ++sy)
                for (int sx = static_cast<int>(std::floor(middleX - radiusX)); sx < middleX + radiusX; ++sx) {
                    auto cover = [](int at, float middle, float radius) {
                        return std::min(static_cast<float>(at + 1), middle + radius) -
                               std::max(static_cast<float>(at), middle - radius);
                    };
                    float weight = cover(sx, middleX, radiusX) * cover(sy, middleY, radiusY);
                    if (weight <= 0)
                        continue;
                    int cx = std::clamp(sx, 0, from.width - 1);
                    int cy = std::clamp(sy, 0, from.height - 1);
                    const uint8_t* pixel = &from.pixels[static_cast<size_t>(cy * from.width + cx) * 4];
                    for (int c = 0; c < 4; ++c)
                        sum[c] += weight * pixel[c];
                    weights += weight;
                }
            for (int c = 0; c < 4; ++c)
                to.pixels[static_cast<size_t>(y * width + x) * 4 + static_cast<size_t>(c)] =
                    static_cast<uint8_t>(sum[c] / weights + 0.5f);
        }
    return to;
}

// Turned to the left about its middle, on a canvas that holds all of it.
Picture Turned(const Picture& from, float degrees)
{
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(angle);
    const float cosine = std::cos(angle);
    const auto width = static_cast<float>(from.width);
    const auto height = static_cast<float>(from.height);
    Picture to{static_cast<int>(std::ceil(std::abs(width * cosine) + std::abs(height * sine))),
               static_cast<int>(std::ceil(std::abs(width * sine) + std::abs(height * cosine))),
               4,
               {}};
    to.pixels.resize(static_cast<size_t>(to.width * to.height) * 4);
    for (int y = 0; y < to.height; ++y)
        for (int x = 0; x < to.width; ++x) {
            const float dx = static_cast<float>(x) + 0.5f - static_cast<float>(to.width) / 2;
            const float dy = static_cast<float>(y) + 0.5f - static_cast<float>(to.height) / 2;
            const float sourceX = dx * cosine - dy * sine + width / 2 - 0.5f;
            const float sourceY = dx * sine + dy * cosine + height / 2 - 0.5f;
            const int left = static_cast<int>(std::floor(sourceX));
            const int top = static_cast<int>(std::floor(sourceY));
            float sum[4] = {};
            for (int sy = std::max(0, top); sy <= std::min(from.height - 1, top + 1); ++sy)
                for (int sx = std::max(0, left); sx <= std::min(from.width - 1, left + 1); ++sx) {
                    const float weight = (1 - std::abs(sourceX - static_cast<float>(sx))) *
                                         (1 - std::abs(sourceY - static_cast<float>(sy)));
                    for (size_t c = 0; c < 4; ++c)
                        sum[c] += weight * from.pixels[static_cast<size_t>(sy * from.width + sx) * 4 + c];
                }
            for (size_t c = 0; c < 4; ++c)
                to.pixels[static_cast<size_t>(y * to.width + x) * 4 + c] = static_cast<uint8_t>(sum[c] + 0.5f);
        }
    return to;
}

void Mirror(Picture& picture)
{
    auto* pixels = reinterpret_cast<uint32_t*>(picture.pixels.data());
    for (int y = 0; y < picture.height; ++y)
        std::reverse(pixels + static_cast<ptrdiff_t>(y) * picture.width,
                     pixels + static_cast<ptrdiff_t>(y + 1) * picture.width);
}

void Lay(Picture& canvas, const Picture& layer, int left, int top)
{
    for (int y = std::max(0, -top); y < std::min(layer.height, canvas.height - top); ++y)
        for (int x = std::max(0, -left); x < std::min(layer.width, canvas.width - left); ++x) {
            const uint8_t* above = &layer.pixels[static_cast<size_t>(y * layer.width + x) * 4];
            uint8_t* below = &canvas.pixels[static_cast<size_t>((y + top) * canvas.width + x + left) * 4];
            for (int c = 0; c < 4; ++c)
                below[c] = static_cast<uint8_t>(above[c] + (below[c] * (255 - above[3]) + 127) / 255);
        }
}

Picture Scaled(const Picture& picture, float scale)
{
    auto side = [scale](int length) {
        return std::max(1, static_cast<int>(std::lround(static_cast<float>(length) * scale)));
    };
    return Resize(picture, side(picture.width), side(picture.height));
}

} // namespace

// Drawings with letters in them get our own fonts, whatever else this machine has.
SpritePainter::SpritePainter(std::vector<fs::path> art, const fs::path& packages, BakeCache& cache)
    : art(std::move(art)), pictures(packages / "@lobehub/fluent-emoji-3d/assets"), cache(cache)
{
    const std::string folder = fs::absolute(packages / "@expo-google-fonts/baloo-2").string();
    const std::string fonts = "<fontconfig><dir>" + folder + "</dir></fontconfig>\n";
    fontSetting = "FONTCONFIG_FILE=" +
                  fs::absolute(cache.Get("fonts-" + Sha256(fonts).substr(0, 16) + ".conf", [&](const fs::path& file) {
                      WriteWhole(file, fonts);
                  })).string();
}

bool SpritePainter::IsDrawing(const std::string& source)
{
    return source.ends_with(".svg");
}

fs::path SpritePainter::FileOf(const std::string& source) const
{
    if (!IsDrawing(source))
        return pictures / (source + ".webp");
    const auto found =
        std::find_if(art.begin(), art.end(), [&](const fs::path& folder) { return fs::exists(folder / source); });
    return (found == art.end() ? art.front() : *found) / source;
}

fs::path SpritePainter::Rendered(const fs::path& svg, float zoom) const
{
    const std::string name = svg.stem().string() + "-" + std::to_string(zoom);
    return cache.Get(name + "-" + Sha256(ReadWhole(svg)).substr(0, 16) + ".png", [&](const fs::path& png) {
        RunCommand(
            {"env", fontSetting, "rsvg-convert", "--zoom", std::to_string(zoom), "-o", png.string(), svg.string()});
    });
}

Picture SpritePainter::Load(const std::string& source, float zoom) const
{
    fs::path file = FileOf(source);
    if (!fs::exists(file))
        throw std::runtime_error("there is no picture " + source);
    if (IsDrawing(source))
        file = Rendered(file, zoom);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!surface)
        throw std::runtime_error(source + " cannot be read: " + IMG_GetError());
    Picture picture{surface->w, surface->h, 4, {}};
    for (int y = 0; y < surface->h; ++y) {
        const auto* row = static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch;
        picture.pixels.insert(picture.pixels.end(), row, row + static_cast<ptrdiff_t>(surface->w) * 4);
    }
    Premultiply(picture);
    return picture;
}

// As large as its layer wants it. Drawings are rendered anew only to be larger than they are, so that they stay sharp.
Picture SpritePainter::LoadLayer(const SpriteLayer& layer, Vec2 room) const
{
    Picture picture = Load(layer.source);
    const auto width = static_cast<float>(picture.width);
    const auto height = static_cast<float>(picture.height);
    const float scale =
        layer.size > 0 ? layer.size / std::max(width, height) : std::min(room.x / width, room.y / height);
    if (!IsDrawing(layer.source) && scale > 1)
        throw std::runtime_error(layer.source + " has only " + std::to_string(picture.width) +
                                 " pixels; larger art is drawn");
    const bool isLarger = IsDrawing(layer.source) && scale > 1.001f;
    if (isLarger)
        picture = Load(layer.source, scale);
    if (layer.isMirrored)
        Mirror(picture);
    if (layer.turn != 0)
        picture = Turned(picture, layer.turn);
    return isLarger ? picture : Scaled(picture, scale);
}

PaintedSprite SpritePainter::Paint(const SpriteSource& sprite) const
{
    try {
        PaintedSprite painted = sprite.isTilePicture ? PaintTilePicture(sprite) : PaintLayers(sprite);
        painted.key = sprite.key;
        painted.margins = sprite.margins;
        return painted;
    } catch (const std::exception& error) {
        throw std::runtime_error(sprite.place + ": " + error.what());
    }
}

std::string SpritePainter::Recipe(const SpriteSource& sprite, std::map<std::string, std::string>& hashes) const
{
    std::ostringstream text;
    const Margins& m = sprite.margins;
    text << sprite.key << ' ' << sprite.size.x << ' ' << sprite.size.y << ' ' << m.left << ' ' << m.top << ' '
         << m.right << ' ' << m.bottom << ' ' << sprite.isTilePicture;
    for (const SpriteLayer& layer : sprite.layers) {
        auto [hash, isNew] = hashes.try_emplace(layer.source);
        const fs::path file = FileOf(layer.source);
        if (isNew && fs::exists(file))
            hash->second = Sha256(ReadWhole(file));
        text << '|' << layer.source << ' ' << hash->second << ' ' << layer.size << ' ' << layer.center.x << ' '
             << layer.center.y << ' ' << layer.turn << ' ' << layer.isMirrored;
    }
    return text.str() + "\n";
}

PaintedSprite SpritePainter::PaintTilePicture(const SpriteSource& sprite) const
{
    const Picture whole = Load(sprite.layers.front().source);
    const Picture visible = Crop(whole, VisiblePart(whole));
    const auto width = static_cast<float>(visible.width);
    const auto height = static_cast<float>(visible.height);
    PaintedSprite painted;
    painted.picture =
        Scaled(visible, std::min(TileSide / std::sqrt(width * height), LongestTileSide / std::max(width, height)));
    painted.size = {static_cast<float>(painted.picture.width), static_cast<float>(painted.picture.height)};
    return painted;
}

PaintedSprite SpritePainter::PaintLayers(const SpriteSource& sprite) const
{
    PaintedSprite painted;
    painted.size = sprite.size;
    if (painted.size == Vec2()) {
        const Picture first = Load(sprite.layers.front().source);
        painted.size = {static_cast<float>(first.width), static_cast<float>(first.height)};
    }
    Picture canvas{static_cast<int>(std::lround(painted.size.x)), static_cast<int>(std::lround(painted.size.y)), 4, {}};
    canvas.pixels.resize(static_cast<size_t>(canvas.width * canvas.height) * 4);
    for (const SpriteLayer& layer : sprite.layers) {
        const Picture picture = LoadLayer(layer, painted.size);
        const Vec2 corner = {painted.size.x / 2 + layer.center.x - static_cast<float>(picture.width) / 2,
                             painted.size.y / 2 - layer.center.y - static_cast<float>(picture.height) / 2};
        Lay(canvas, picture, static_cast<int>(std::lround(corner.x)), static_cast<int>(std::lround(corner.y)));
    }
    const Bounds visible = VisiblePart(canvas);
    painted.picture = Crop(canvas, visible);
    painted.trimmed = {static_cast<float>(visible.left), static_cast<float>(canvas.height - visible.bottom)};
    return painted;
}
