/*
 * Checks that a straight line is bent onto a circle without changing its length, with the arc
 * given once by points on the line and circle and once by its two ends and a radius.
 */
#include "game/meta/map/Line2CirArcTransformator.h"

#include <gtest/gtest.h>
#include <numbers>

namespace {

void ExpectNear(Vec2 found, Vec2 wanted)
{
    EXPECT_NEAR(found.x, wanted.x, 0.001f);
    EXPECT_NEAR(found.y, wanted.y, 0.001f);
}

// A line as long as half the circle, and one as long as three quarters of it.
TEST(Arc, is_as_long_as_its_line)
{
    for (const double part : {0.5, 0.75}) {
        const double half = std::numbers::pi * 100 * part, angle = std::numbers::pi * part;
        const Line2CirArcTransformator arc({-half, 0}, {half, 0}, {0, -100}, {0, 0});
        // Half the line covers the angle pi * part on a radius of 100 around (0, -100). For 0.5
        // the end is (100, -100), for 0.75 about (70.7, -170.7).
        const Vec2 end{static_cast<float>(100 * std::sin(angle)), static_cast<float>(100 * std::cos(angle) - 100)};
        ExpectNear(arc.MapLinePoint({static_cast<float>(half), 0}), end);
        ExpectNear(arc.MapLinePoint({static_cast<float>(-half), 0}), {-end.x, end.y});
        ExpectNear(arc.MapLinePoint({0, 0}), {0, 0});
    }
}

TEST(Arc, may_be_given_by_its_ends)
{
    // The ends are 10 apart, so a radius of 5.001 puts the centre only sqrt(5.001² - 5²), about
    // 0.1, away from their middle. That is why 0.2 is allowed below.
    const Line2CirArcTransformator arc({0, 0}, {10, 0}, {5, 0}, {-5, 0}, 5.001, false);
    ExpectNear(arc.MapLinePoint({0, 0}), {-5, 0});
    ExpectNear(arc.MapLinePoint({10, 0}), {5, 0});
    EXPECT_NEAR(std::abs(arc.O), 0, 0.2);
}

} // namespace
