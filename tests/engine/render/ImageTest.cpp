/*
 * Checks how an image shows its sprite: whole, sliced, tiled or partly filled, and named before it
 * is loaded. Framed paints nine cells of 100 units in three colours, so the colour of a pixel
 * tells which part of the sprite landed there. Show puts such a sprite into a rectangle with the
 * kind to test.
 */
#include "tests/BakedContent.h"
#include "tests/engine/render/DrawingTest.h"

class ImageTest : public DrawingTest {
protected:
    // 300 units wide and high: red corners, green edges, a blue middle.
    static Sprite Framed(Margins margins)
    {
        auto data = std::make_shared<SpriteData>();
        data->texture = Paint(3, "rgr"
                                 "gbg"
                                 "rgr");
        data->uv = {0, 0, 1, 1};
        data->size = {300, 300};
        data->trimmed = {0, 0, 300, 300};
        data->margins = margins;
        return Sprite(data);
    }

    Image& Show(const Sprite& sprite, Rect place, ImageKind kind)
    {
        Image& image = Add(place, White);
        image.SetSprite(sprite);
        image.SetKind(kind);
        return image;
    }
};

TEST_F(ImageTest, corners_keep_their_size_and_the_rest_stretches)
{
    Show(Framed({100, 100, 100, 100}), {-500, -200, 1000, 400}, ImageKind::Sliced);
    Draw();
    EXPECT_EQ(At(-450, 150), "#FF0000");
    EXPECT_EQ(At(450, -150), "#FF0000");
    // Sliced, the corner ends at x -400. Stretched evenly, the left third would reach to about
    // -167 and this place would be red.
    EXPECT_EQ(At(-200, 150), "#00FF00");
    EXPECT_EQ(At(200, -150), "#00FF00");
    EXPECT_EQ(At(-450, 0), "#00FF00");
    EXPECT_EQ(At(-250, 0), "#0000FF");
    EXPECT_EQ(At(250, 0), "#0000FF");
}

TEST_F(ImageTest, shows_what_was_named_last_as_soon_as_it_is_there)
{
    BakedContent content;
    Image& image = Add({0, 0, 100, 100}, White);
    image.SetSprite("Coin1");
    image.SetSprite("Star");
    EXPECT_FALSE(image.GetSprite()) << "nothing is read in the middle of a frame";
    // Gives both names ample time to load, so a late Coin1 would show if it could replace Star.
    for (int frame = 0; frame < 20; ++frame) {
        content.assets.FinishLoading();
        content.assets.Update();
    }
    EXPECT_EQ(image.GetSprite().ToText(), "Star");
    image.SetSprite("Coin1");
    EXPECT_EQ(image.GetSprite().ToText(), "Coin1") << "by now it is there";
}

TEST_F(ImageTest, kinds_show_the_part_they_should)
{
    struct Case {
        ImageKind kind;
        float fill;
        std::vector<std::pair<Vec2, const char*>> expected;
    };
    // The rectangle runs from -300 to 300. Simple makes each cell 200 wide. Tiled repeats the 300
    // units twice each way, so a tile's middle is at 150 and its corner at 20. A horizontal fill
    // of 0.75 ends at x -300 + 450 = 150, a vertical one of 0.25 at y -300 + 150 = -150, and a
    // radial one of 0.25 leaves the upper right quarter.
    const Case cases[] = {
        {ImageKind::Simple, 1, {{{-250, 250}, "#FF0000"}, {{0, 0}, "#0000FF"}, {{0, 250}, "#00FF00"}}},
        {ImageKind::Tiled, 1, {{{-150, 150}, "#0000FF"}, {{150, -150}, "#0000FF"}, {{20, 20}, "#FF0000"}}},
        {ImageKind::FilledHorizontal, 0.75f, {{{-250, 0}, "#00FF00"}, {{50, 0}, "#0000FF"}, {{250, 0}, "#000000"}}},
        {ImageKind::FilledVertical, 0.25f, {{{0, -250}, "#00FF00"}, {{0, -50}, "#000000"}}},
        {ImageKind::FilledRadial, 0.25f, {{{50, 50}, "#0000FF"}, {{250, 250}, "#FF0000"}, {{-50, 50}, "#000000"}}},
    };
    for (const Case& each : cases) {
        Image& image = Show(Framed({}), {-300, -300, 600, 600}, each.kind);
        image.SetFill(each.fill);
        Draw();
        for (const auto& [place, color] : each.expected)
            EXPECT_EQ(At(place.x, place.y), color) << ToText(each.kind) << " at " << place.ToText();
        // The next kind would otherwise be drawn over this one, and its empty parts wouldn't be
        // black.
        image.ThisObject().Destroy();
    }
}

TEST_F(ImageTest, a_bar_fills_up_without_squeezing_its_ends)
{
    Image& bar = Show(Framed({100, 100, 100, 100}), {-500, -200, 1000, 400}, ImageKind::FilledHorizontal);
    // 0.95 of 1000 units ends at x 450. The right corners still begin at 400 and are cut there, so
    // 430 is red; squeezed to fit, they would be narrower.
    bar.SetFill(0.95f);
    Draw();
    EXPECT_EQ(At(300, 150), "#00FF00");
    EXPECT_EQ(At(430, 150), "#FF0000");
    EXPECT_EQ(At(470, 150), "#000000");
}
