#include "engine/text/DistanceField.h"

#include <gtest/gtest.h>

// An outline is cut out of the field some way from the letter. Errors there are seen as a wavy line.
TEST(DistanceField, is_exact_to_a_fraction_of_a_pixel)
{
    constexpr int Side = 50;
    constexpr int Reach = 8;
    auto distance = [](float x, float y) { return std::hypot(x - 24.3f, y - 25.6f) - 17.3f; }; // to a disc
    Font::Bitmap disc{Side, Side, 0, 0, {}};
    for (int y = 0; y < Side; ++y)
        for (int x = 0; x < Side; ++x) {
            const float middle = distance(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
            disc.coverage.push_back(static_cast<uint8_t>(std::clamp(0.5f - middle, 0.0f, 1.0f) * 255));
        }
    const Picture field = DistanceField(disc, Reach);
    ASSERT_EQ(field.width, Side + 2 * Reach);
    for (int y = 0; y < field.height; ++y)
        for (int x = 0; x < field.width; ++x) {
            const float wanted = distance(static_cast<float>(x - Reach) + 0.5f, static_cast<float>(y - Reach) + 0.5f);
            const float value = static_cast<float>(field.pixels[static_cast<size_t>(y * field.width + x)]) / 255;
            if (std::abs(wanted) < Reach - 1)
                EXPECT_NEAR((0.5f - value) * 2 * Reach, wanted, 0.3f) << x << " " << y;
        }
}
