/*
 * Draws images that could share draw calls and compares the number of calls and the pixels read
 * back, so that joining never changes what covers what. The last test asks the renderer directly
 * whether it drew a frame at all.
 */
#include "tests/engine/render/DrawingTest.h"

class BatchingTest : public DrawingTest {
protected:
    std::shared_ptr<Texture> red = Paint(1, "r");
    std::shared_ptr<Texture> green = Paint(1, "g");
};

TEST_F(BatchingTest, what_does_not_overlap_is_drawn_together)
{
    for (float x = -500; x < 500; x += 100) { // a picture and something on it, ten times
        Add({x, 0, 90, 90}, red);
        Add({x + 20, 20, 50, 50}, green);
    }
    Draw();
    // The red squares are 90 wide and 100 apart, so none touches another: ten reds go in one call,
    // then ten greens.
    EXPECT_EQ(DrawCalls(), 2);
    EXPECT_EQ(At(-490, 10), "#FF0000");
    EXPECT_EQ(At(-455, 45), "#00FF00");
}

TEST_F(BatchingTest, what_overlaps_keeps_its_order)
{
    Add({-100, -100, 200, 200}, red);
    Add({-50, -50, 100, 100}, green);
    // Covers the green square from 0 to 50 both ways, so it can't join the first red without
    // vanishing beneath that green.
    Add({0, 0, 100, 100}, red);
    Add({30, 30, 40, 40}, green);
    Draw();
    EXPECT_EQ(At(-25, -25), "#00FF00");
    EXPECT_EQ(At(20, 20), "#FF0000");
    EXPECT_EQ(At(50, 50), "#00FF00");
}

TEST_F(BatchingTest, a_pile_elsewhere_parts_nothing)
{
    for (const auto& texture : {red, green, red})
        Add({-100, -100, 100, 100}, texture);
    for (const auto& texture : {red, green})
        Add({100, 100, 100, 100}, texture);
    Draw();
    // Red, green, red need three calls. The other pile's red fits into the first and its green
    // into the second.
    EXPECT_EQ(DrawCalls(), 3);
    EXPECT_EQ(At(150, 150), "#00FF00");
}

TEST_F(BatchingTest, plain_colours_are_drawn_with_any_picture_that_has_a_white_spot)
{
    std::shared_ptr<Texture> page = Paint(4, "wrrr");
    // The first of four columns is white and ends at 0.25, so 0.125 is its middle.
    page->whiteSpot = Vec2{0.125f, 0.5f};
    Add({-200, 0, 100, 100}, Blue);
    Add({0, 0, 100, 100}, page);
    Add({200, 0, 100, 100}, Green);
    Draw();
    EXPECT_EQ(DrawCalls(), 1);
    EXPECT_EQ(At(-150, 50), "#0000FF");
    EXPECT_EQ(At(80, 50), "#FF0000");
    EXPECT_EQ(At(250, 50), "#00FF00");
}

TEST_F(BatchingTest, a_frame_is_drawn_only_when_something_changed)
{
    Image& image = Add({0, 0, 100, 100}, Red);
    Draw();
    EXPECT_FALSE(screen->renderer.DrawFrame());
    image.SetPosition({7, 0});
    EXPECT_TRUE(screen->renderer.DrawFrame());
    EXPECT_FALSE(screen->renderer.DrawFrame());
    image.SetColor(Green);
    EXPECT_TRUE(screen->renderer.DrawFrame());
}
