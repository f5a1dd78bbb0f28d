/*
 * Draws 4000 times with a fixed seed and counts the places hit.
 */
#include "engine/core/ChooseByWeight.h"

#include <array>
#include <gtest/gtest.h>

TEST(ChooseByWeight, what_weighs_more_comes_more_often)
{
    Random random(7);
    const std::array<float, 4> weights{0, 1, 3, -2};
    std::array<int, 4> drawn{};
    for (int i = 0; i < 4000; ++i)
        ++drawn.at(static_cast<size_t>(ChooseByWeight(random, weights, std::identity()) - weights.data()));
    // Weights of zero or less are never drawn; 1 and 3 share the 4000 as 1000 and 3000.
    EXPECT_EQ(drawn[0] + drawn[3], 0);
    EXPECT_NEAR(drawn[1], 1000, 100);
    const std::array<float, 2> nothing{};
    EXPECT_EQ(ChooseByWeight(random, nothing, std::identity()), nullptr);
}
