/*
 * Measures, cuts, scales, turns and stacks pictures of four bytes a pixel, in rows without gaps.
 * Resize and Turned walk the pixels of the result and gather for each what lies there in the
 * source, so no holes appear. Averaging and blending rely on premultiplied colours, which can be
 * summed without weighing them by alpha; Premultiply makes them so and must run just once on a
 * picture.
 */
#include "bake/PictureWork.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// How much of a pixel lies within the radius of a point.
float Cover(int pixel, float middle, float radius)
{
    // Pixel 3 with middle 4.5 and radius 1 gives min(4, 5.5) - max(3, 3.5) = 0.5. A pixel outside
    // gives a negative number.
    return std::min(static_cast<float>(pixel + 1), middle + radius) -
           std::max(static_cast<float>(pixel), middle - radius);
}

// The average of all pixels around a point; premultiplied, so edges stay clean.
void Average(const Picture& from, Vec2 middle, Vec2 radius, uint8_t* result)
{
    float sum[4] = {};
    float weights = 0;
    for (int y = static_cast<int>(std::floor(middle.y - radius.y)); y < middle.y + radius.y; ++y)
        for (int x = static_cast<int>(std::floor(middle.x - radius.x)); x < middle.x + radius.x; ++x) {
            const float weight = Cover(x, middle.x, radius.x) * Cover(y, middle.y, radius.y);
            if (weight <= 0)
                continue;
            // Beyond the border the outermost pixels are repeated, so edges do not fade.
            const int column = std::clamp(x, 0, from.width - 1);
            const int row = std::clamp(y, 0, from.height - 1);
            const uint8_t* pixel = &from.pixels[static_cast<size_t>(row * from.width + column) * 4];
            for (int c = 0; c < 4; ++c)
                sum[c] += weight * pixel[c];
            weights += weight;
        }
    for (int c = 0; c < 4; ++c)
        result[c] = static_cast<uint8_t>(sum[c] / weights + 0.5f);
}

Picture Resize(Picture from, int width, int height)
{
    if (from.width == width && from.height == height)
        return from;
    Picture to{width, height, 4, std::vector<uint8_t>(static_cast<size_t>(width * height) * 4)};
    const Vec2 step{static_cast<float>(from.width) / static_cast<float>(width),
                    static_cast<float>(from.height) / static_cast<float>(height)};
    // From 4 pixels to 2 the radius is 1, so a result averages two whole pixels. From 2 to 4 it is
    // 0.5: the second result, around 0.75, takes three quarters of the first pixel and one quarter
    // of the second.
    const Vec2 radius{std::max(step.x, 1.0f) / 2, std::max(step.y, 1.0f) / 2}; // enlarging blends neighbours
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            Average(from, {(static_cast<float>(x) + 0.5f) * step.x, (static_cast<float>(y) + 0.5f) * step.y}, radius,
                    &to.pixels[static_cast<size_t>(y * width + x) * 4]);
    return to;
}

} // namespace

PictureBounds VisiblePart(const Picture& picture)
{
    // Starts inside out, so that the first visible pixel sets all four sides; right and bottom lie
    // one past the last. An alpha of 2 or less counts as nothing.
    PictureBounds bounds{picture.width, picture.height, 0, 0};
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.pixels[static_cast<size_t>(y * picture.width + x) * 4 + 3] > 2) {
                bounds = {std::min(bounds.left, x), std::min(bounds.top, y), std::max(bounds.right, x + 1),
                          std::max(bounds.bottom, y + 1)};
            }
    return bounds.right ? bounds : PictureBounds{0, 0, 1, 1};
}

Picture Crop(const Picture& picture, const PictureBounds& part)
{
    Picture cropped{part.Width(), part.Height(), 4, {}};
    cropped.pixels.reserve(static_cast<size_t>(part.Width() * part.Height()) * 4);
    for (int y = part.top; y < part.bottom; ++y) {
        // part is not checked here and must lie within the picture.
        auto row = picture.pixels.begin() + static_cast<ptrdiff_t>(y * picture.width + part.left) * 4;
        cropped.pixels.insert(cropped.pixels.end(), row, row + static_cast<ptrdiff_t>(part.Width()) * 4);
    }
    return cropped;
}

void Premultiply(Picture& picture)
{
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100. Alpha itself
    // stays.
    for (size_t i = 0; i < picture.pixels.size(); i += 4)
        for (size_t c = 0; c < 3; ++c)
            picture.pixels[i + c] = static_cast<uint8_t>((picture.pixels[i + c] * picture.pixels[i + 3] + 127) / 255);
}

Picture Turned(const Picture& from, float degrees)
{
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(angle);
    const float cosine = std::cos(angle);
    const auto width = static_cast<float>(from.width);
    const auto height = static_cast<float>(from.height);
    // The box around the turned corners: 100 by 50 at 30 degrees needs 111.6 by 93.3, so 112 by
    // 94.
    Picture to{static_cast<int>(std::ceil(std::abs(width * cosine) + std::abs(height * sine))),
               static_cast<int>(std::ceil(std::abs(width * sine) + std::abs(height * cosine))),
               4,
               {}};
    to.pixels.resize(static_cast<size_t>(to.width * to.height) * 4);
    for (int y = 0; y < to.height; ++y)
        for (int x = 0; x < to.width; ++x) {
            const float dx = static_cast<float>(x) + 0.5f - static_cast<float>(to.width) / 2;
            const float dy = static_cast<float>(y) + 0.5f - static_cast<float>(to.height) / 2;
            // Turns the way back, from the result to the source, around both middles. At 90
            // degrees a pixel above the middle comes from the right side of the source, which
            // makes it a turn to the left. The last 0.5 leads from a position to a pixel's index.
            const float sourceX = dx * cosine - dy * sine + width / 2 - 0.5f;
            const float sourceY = dx * sine + dy * cosine + height / 2 - 0.5f;
            const int left = static_cast<int>(std::floor(sourceX));
            const int top = static_cast<int>(std::floor(sourceY));
            float sum[4] = {};
            // Blends up to four neighbours by nearness. Those outside the source are left out
            // without making up for their weight, so turned edges fade into transparency.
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
    // Reverses whole pixels of four bytes, so that the colours within keep their order.
    auto* pixels = reinterpret_cast<uint32_t*>(picture.pixels.data());
    for (int y = 0; y < picture.height; ++y)
        std::reverse(pixels + static_cast<ptrdiff_t>(y) * picture.width,
                     pixels + static_cast<ptrdiff_t>(y + 1) * picture.width);
}

void Lay(Picture& canvas, const Picture& layer, int left, int top)
{
    // Walks just the part of the layer that is over the canvas: with left at -3 it starts at
    // column 3.
    for (int y = std::max(0, -top); y < std::min(layer.height, canvas.height - top); ++y)
        for (int x = std::max(0, -left); x < std::min(layer.width, canvas.width - left); ++x) {
            const uint8_t* above = &layer.pixels[static_cast<size_t>(y * layer.width + x) * 4];
            uint8_t* below = &canvas.pixels[static_cast<size_t>((y + top) * canvas.width + x + left) * 4];
            // above is premultiplied, so it is added whole, and below shows through by what alpha
            // leaves. 100 at alpha 128 over 200 gives 100 + 25527 / 255 = 200.
            for (int c = 0; c < 4; ++c)
                below[c] = static_cast<uint8_t>(above[c] + (below[c] * (255 - above[3]) + 127) / 255);
        }
}

Picture Scaled(Picture picture, float scale)
{
    // Each side is rounded alone and stays at least 1: 200 by 3 at 0.1 becomes 20 by 1.
    auto side = [scale](int length) {
        return std::max(1, static_cast<int>(std::lround(static_cast<float>(length) * scale)));
    };
    const int width = side(picture.width);
    const int height = side(picture.height);
    return Resize(std::move(picture), width, height);
}
