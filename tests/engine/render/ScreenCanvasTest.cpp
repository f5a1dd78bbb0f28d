/*
 * Checks the sizes of a screen canvas and of the safe area in it on a tall and on a wide screen.
 */
#include "engine/render/ScreenCanvas.h"
#include "engine/render/SafeArea.h"
#include "tests/engine/render/DrawingTest.h"

class ScreenCanvasTest : public DrawingTest {
protected:
    // Size and safe area belong to the shared screen and would reach the next test.
    ~ScreenCanvasTest() override
    {
        screen->renderer.Resize(270, 480);
        screen->device.facts.safeArea = {};
    }

    Clock clock;
};

TEST_F(ScreenCanvasTest, spans_the_screen_or_the_band_in_its_middle)
{
    screen->device.facts.safeArea = {.left = 20, .top = 100, .right = 200, .bottom = 40};
    SceneObject& root = scene.Root().AddChild("Screen");
    root.Add<ScreenCanvas>();
    SceneObject& safe = root.AddChild("Safe");
    safe.Add<SafeArea>();

    screen->renderer.Resize(540, 1200); // tall; two units are a pixel
    scene.Update();
    EXPECT_EQ(root.Size(), (Vec2{1080, 2400}));
    // Left and right take 220 pixels, which are 440 units; top and bottom 140, which are 280. The
    // middle moves by half the difference: (20 - 200) / 2 pixels are -180 units.
    EXPECT_EQ(safe.Size(), (Vec2{1080 - 440, 2400 - 280}));
    EXPECT_EQ(safe.LocalPosition().XY(), (Vec2{-180, -60}));

    screen->renderer.Resize(960, 960); // wide; 210 pixels at each side are not the band's
    scene.Update();
    EXPECT_EQ(root.Size(), (Vec2{1080, 1920}));
    EXPECT_EQ(safe.Size(), (Vec2{1080, 1920 - 280}));
}
