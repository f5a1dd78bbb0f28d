#include "bake/SpritePainter.h"

#include "bake/Command.h"
#include "bake/Files.h"

#include <SDL_image.h>
#include <algorithm>
#include <atomic>
#include <cmath>
#include <memory>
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

void Lay(Picture& canvas, const Picture& layer, int left, int top)
{
    for (int y = std::max(0, -top); y < std::min(layer.height, canvas.height - top); ++y)
        for (int x = std::max(0, -left); x < std::min(layer.width, canvas.width - left); ++x) {
            const uint8_t* above = &layer.pixels[static_cast<size_t>(y * layer.width + x) * 4];
            uint8_t* below = &canvas.pixels[static_cast<size_t>((y + top) * canvas.width + x + left) * 4];
            for (int c = 0; c < 4; ++c)
                below[c] = static_cast<uint8_t>(above[c] + below[c] * (255 - above[3]) / 255);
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

SpritePainter::SpritePainter(fs::path art, fs::path pictures, fs::path cache)
    : art(std::move(art)), pictures(std::move(pictures)), cache(std::move(cache))
{
}

fs::path SpritePainter::Rendered(const fs::path& svg) const
{
    fs::path png = cache / (svg.stem().string() + "-" + Sha256(ReadWhole(svg)).substr(0, 16) + ".png");
    if (!fs::exists(png)) {
        // Several sprites may ask for one drawing at the same time.
        static std::atomic<int> number = 0;
        fs::path unfinished = png.string() + "." + std::to_string(number++) + ".part";
        RunCommand({"rsvg-convert", "-o", unfinished.string(), svg.string()});
        fs::rename(unfinished, png);
    }
    return png;
}

Picture SpritePainter::Load(const std::string& source, const std::string& place) const
{
    bool isDrawing = source.ends_with(".svg");
    fs::path file = isDrawing ? art / source : pictures / (source + ".webp");
    if (!fs::exists(file))
        throw std::runtime_error(place + ": there is no picture " + source);
    if (isDrawing)
        file = Rendered(file);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!surface)
        throw std::runtime_error(place + ": " + source + " cannot be read: " + IMG_GetError());
    Picture picture{surface->w, surface->h, 4, {}};
    for (int y = 0; y < surface->h; ++y) {
        const auto* row = static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch;
        picture.pixels.insert(picture.pixels.end(), row, row + static_cast<ptrdiff_t>(surface->w) * 4);
    }
    Premultiply(picture);
    return picture;
}

PaintedSprite SpritePainter::Paint(const SpriteSource& sprite) const
{
    Picture first = Load(sprite.layers.front().source, sprite.place);
    PaintedSprite painted;
    painted.key = sprite.key;
    painted.margins = sprite.margins;

    if (sprite.isTilePicture) {
        Picture visible = Crop(first, VisiblePart(first));
        auto width = static_cast<float>(visible.width);
        auto height = static_cast<float>(visible.height);
        painted.picture =
            Scaled(visible, std::min(TileSide / std::sqrt(width * height), LongestTileSide / std::max(width, height)));
        painted.size = {static_cast<float>(painted.picture.width), static_cast<float>(painted.picture.height)};
        return painted;
    }

    painted.size =
        sprite.size != Vec2() ? sprite.size : Vec2{static_cast<float>(first.width), static_cast<float>(first.height)};
    Picture canvas{static_cast<int>(std::lround(painted.size.x)), static_cast<int>(std::lround(painted.size.y)), 4, {}};
    canvas.pixels.resize(static_cast<size_t>(canvas.width * canvas.height) * 4);
    for (const SpriteLayer& layer : sprite.layers) {
        Picture picture = Load(layer.source, sprite.place);
        auto width = static_cast<float>(picture.width);
        auto height = static_cast<float>(picture.height);
        float scale = layer.size > 0 ? layer.size / std::max(width, height)
                                     : std::min(painted.size.x / width, painted.size.y / height);
        picture = Scaled(picture, scale);
        Lay(canvas, picture,
            static_cast<int>(std::lround(painted.size.x / 2 + layer.center.x - static_cast<float>(picture.width) / 2)),
            static_cast<int>(
                std::lround(painted.size.y / 2 - layer.center.y - static_cast<float>(picture.height) / 2)));
    }
    Bounds visible = VisiblePart(canvas);
    painted.picture = Crop(canvas, visible);
    painted.trimmed = {static_cast<float>(visible.left), static_cast<float>(canvas.height - visible.bottom)};
    return painted;
}
