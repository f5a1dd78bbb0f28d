#include "engine/text/DistanceField.h"

#include <functional>
#include <gtest/gtest.h>

namespace {

constexpr int Side = 50;
constexpr int Reach = 8;

// A letter of that shape, by the distance of each place to its edge.
Picture FieldOf(const std::function<float(float, float)>& distance)
{
    Font::Bitmap letter{Side, Side, 0, 0, {}};
    for (int y = 0; y < Side; ++y)
        for (int x = 0; x < Side; ++x) {
            const float middle = distance(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
            letter.coverage.push_back(static_cast<uint8_t>(std::clamp(0.5f - middle, 0.0f, 1.0f) * 255));
        }
    return DistanceField(letter, Reach);
}

float DistanceAt(const Picture& field, int x, int y)
{
    const uint8_t value = field.pixels[static_cast<size_t>((y + Reach) * field.width + x + Reach)];
    return (0.5f - static_cast<float>(value) / 255) * 2 * Reach;
}

} // namespace

// An outline is cut out of the field some way from the letter. Errors there are seen as a wavy line.
TEST(DistanceField, is_exact_to_a_fraction_of_a_pixel)
{
    auto disc = [](float x, float y) { return std::hypot(x - 24.3f, y - 25.6f) - 17.3f; };
    const Picture field = FieldOf(disc);
    for (int y = -Reach; y < Side + Reach; ++y)
        for (int x = -Reach; x < Side + Reach; ++x) {
            const float wanted = disc(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
            if (std::abs(wanted) < Reach - 1)
                EXPECT_NEAR(DistanceAt(field, x, y), wanted, 0.3f) << x << " " << y;
        }
}

TEST(DistanceField, outlines_leave_no_specks_in_a_small_eye)
{
    auto ring = [](float eye) {
        return [eye](float x, float y) { return std::abs(std::hypot(x - 25, y - 25) - eye - 5) - 5; };
    };
    constexpr float Outline = 5;
    EXPECT_LT(DistanceAt(FieldOf(ring(6)), 25, 25), Outline);
    EXPECT_GT(DistanceAt(FieldOf(ring(12)), 25, 25), Outline);
}
