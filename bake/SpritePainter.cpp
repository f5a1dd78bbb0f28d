/*
 * Paints sprites from drawings and packaged pictures. Paint sends tile pictures to
 * PaintTilePicture and the others to PaintLayers, which loads the layers, has Fit bring them to
 * size and lays them on a canvas; both keep just the visible part. Load gives premultiplied pixels
 * for either kind of source. Recipe describes a sprite as text without painting it. The
 * constructor must run before the first drawing is rendered, as it decides which fonts are found.
 */
#include "bake/SpritePainter.h"

#include "bake/DrawingFile.h"
#include "bake/PictureWork.h"
#include "engine/core/Files.h"

#include <SDL_image.h>
#include <algorithm>
#include <cmath>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// Tile pictures of all shapes look equally large: the same area, within a longest side.
constexpr float TileSide = 90;
// Decides when the longer side is more than about 1.26 times the shorter. 100 by 100 becomes 90 by
// 90; 200 by 50 would be 180 long by its area and becomes 101 by 25.
constexpr float LongestTileSide = 101;

} // namespace

// Drawings with letters in them get our own fonts, whatever else this machine has.
SpritePainter::SpritePainter(std::vector<fs::path> art, const fs::path& packages, BakeCache& cache)
    : art(std::move(art)), pictures(packages / "@lobehub/fluent-emoji-3d/assets")
{
    const std::string folder = fs::absolute(packages / "@expo-google-fonts/baloo-2").string();
    const std::string fonts = "<fontconfig><dir>" + folder + "</dir></fontconfig>\n";
    const fs::path file = cache.Get("fonts-" + Sha256(fonts).substr(0, 16) + ".conf",
                                    [&](const fs::path& file) { WriteWhole(file, fonts); });
    // Fontconfig reads this when it first starts up, so setting it later would have no effect on
    // drawings.
    setenv("FONTCONFIG_FILE", fs::absolute(file).c_str(), true);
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
    // A drawing found nowhere gets a path in the first folder, so callers must ask whether it
    // exists. art must not be empty.
    return (found == art.end() ? art.front() : *found) / source;
}

Picture SpritePainter::Load(const std::string& source, float zoom) const
{
    const fs::path file = FileOf(source);
    if (!fs::exists(file))
        throw std::runtime_error("there is no picture " + source);
    if (IsDrawing(source))
        return ReadDrawing(file, zoom);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!surface)
        throw std::runtime_error(source + " cannot be read: " + IMG_GetError());
    Picture picture{surface->w, surface->h, 4, {}};
    for (int y = 0; y < surface->h; ++y) {
        // Rows of a surface may be longer than their pixels, so each is found by the pitch.
        const auto* row = static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch;
        picture.pixels.insert(picture.pixels.end(), row, row + static_cast<ptrdiff_t>(surface->w) * 4);
    }
    // Drawings come premultiplied already and have returned above.
    Premultiply(picture);
    return picture;
}

// As large as its layer wants it. Drawings are rendered anew only to be larger than they are, so that they stay sharp.
Picture SpritePainter::Fit(Picture picture, const SpriteLayer& layer, Vec2 room) const
{
    const auto width = static_cast<float>(picture.width);
    const auto height = static_cast<float>(picture.height);
    // A size of 64 on 256 by 128 gives 0.25. This measures the picture before it is turned, so a
    // turned one can take more room than its size says.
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
    // A drawing rendered anew has its size already. Others are turned while large and scaled last,
    // which keeps more detail.
    return isLarger ? picture : Scaled(std::move(picture), scale);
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
    // What changes the look of a sprite must be written here, or a change to it leaves the text
    // the same. page and place are left out, as they do not alter the picture.
    text << sprite.key << ' ' << sprite.size.x << ' ' << sprite.size.y << ' ' << m.left << ' ' << m.top << ' '
         << m.right << ' ' << m.bottom << ' ' << sprite.isTilePicture;
    for (const SpriteLayer& layer : sprite.layers) {
        // The caller's map keeps hashes across sprites, so a source is read once. A missing file
        // leaves its hash empty; Load complains when the sprite is painted.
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
    // Uses the source of the first layer alone: the layer's size, centre and turn do not count,
    // nor does the sprite's size.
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
    // Loaded ahead, because its size stands in for a missing one; the loop then moves it into Fit
    // instead of loading it twice.
    Picture first = Load(sprite.layers.front().source);
    if (painted.size == Vec2())
        painted.size = {static_cast<float>(first.width), static_cast<float>(first.height)};
    Picture canvas{static_cast<int>(std::lround(painted.size.x)), static_cast<int>(std::lround(painted.size.y)), 4, {}};
    canvas.pixels.resize(static_cast<size_t>(canvas.width * canvas.height) * 4);
    for (const SpriteLayer& layer : sprite.layers) {
        const bool isFirst = &layer == &sprite.layers.front();
        const Picture picture = Fit(isFirst ? std::move(first) : Load(layer.source), layer, painted.size);
        // center counts from the middle with y up, the canvas from the top with y down, hence the
        // minus. On 100 by 100, a 40 by 20 picture at (10, 5) has its corner at 50 + 10 - 20 = 40
        // and 50 - 5 - 10 = 35.
        const Vec2 corner = {painted.size.x / 2 + layer.center.x - static_cast<float>(picture.width) / 2,
                             painted.size.y / 2 - layer.center.y - static_cast<float>(picture.height) / 2};
        Lay(canvas, picture, static_cast<int>(std::lround(corner.x)), static_cast<int>(std::lround(corner.y)));
    }
    const PictureBounds visible = VisiblePart(canvas);
    painted.picture = Crop(canvas, visible);
    // Counts from the lower left corner, y up: on a canvas 100 high a bottom of 80 gives 20.
    // painted.size stays that of the whole sprite.
    painted.trimmed = {static_cast<float>(visible.left), static_cast<float>(canvas.height - visible.bottom)};
    return painted;
}
