/*
 * Checks what cameras show: how many units fit on a screen, how a second camera adds to the first,
 * snapshots into textures, and effects in a chain. TestEffect stands for a working effect when it
 * has a material and for a broken one when it has none.
 */
#include "engine/render/CameraEffect.h"
#include "engine/render/Canvas.h"
#include "tests/engine/render/DrawingTest.h"

// Draws the picture through a material, or fails.
class TestEffect : public CameraEffect {
public:
    std::shared_ptr<Material> material;

    void Apply(const Texture& picture, RenderTarget& target) override
    {
        if (!material)
            throw std::runtime_error("no material");
        target.Draw(picture, material.get());
    }

    FIELDS(TestEffect, CameraEffect)
};

class CameraTest : public DrawingTest {
protected:
    // The renderer is shared by the tests of the suite, so a size set here would carry over into
    // the next test.
    ~CameraTest() override { screen->renderer.Resize(270, 480); }

    Camera& AddCamera(const char* name) { return scene.Lasting().AddChild(name).Add<Camera>(); }
};

TEST_F(CameraTest, the_band_of_1080_units_is_on_every_screen)
{
    struct Case {
        int width, height;
        Vec2 view; // in canvas units
    };
    // On 1200 by 1600 the height decides: 1920 units on 1600 pixels are 1.2 units a pixel, so the
    // width shows 1200 * 1.2 = 1440. On the two others 1080 units fill the width.
    for (const Case& each : {Case{1080, 1920, {1080, 1920}}, {1080, 2400, {1080, 2400}}, {1200, 1600, {1440, 1920}}}) {
        screen->renderer.Resize(each.width, each.height);
        Rect view = Camera::Main().View();
        EXPECT_NEAR(view.width * Camera::UnitsPerWorldUnit, each.view.x, 0.01f);
        EXPECT_NEAR(view.height * Camera::UnitsPerWorldUnit, each.view.y, 0.01f);
        EXPECT_EQ(Camera::Main().WorldToScreen({0, 0}), (Vec2{each.width / 2.0f, each.height / 2.0f}));
        Vec2 there = Camera::Main().ScreenToWorld({100, 300});
        Vec2 back = Camera::Main().WorldToScreen(there);
        EXPECT_NEAR(back.x, 100, 0.01f);
        EXPECT_NEAR(back.y, 300, 0.01f);
    }
}

TEST_F(CameraTest, a_second_camera_draws_its_layers_over_the_first)
{
    Add({-200, -200, 400, 400}, Red);
    SceneObject& above = canvas->AddChild("above");
    above.Add<Canvas>().SetLayer(3);
    Add({-100, -100, 200, 200}, Green, &above);
    // The number is a mask with a bit for each layer: 1 is layer 0 alone, so the green square in
    // layer 3 isn't drawn yet.
    Camera::Main().SetLayers(1);
    Draw();
    EXPECT_EQ(At(0, 0), "#FF0000");

    Camera& second = AddCamera("second");
    second.SetLayers(1u << 3);
    second.SetOrder(1);
    // With no alpha, the background lets the first camera's picture through where the second draws
    // nothing, as at x 150.
    second.SetBackground({0, 0, 0, 0});
    Draw();
    EXPECT_EQ(At(0, 0), "#00FF00");
    EXPECT_EQ(At(150, 0), "#FF0000");
}

TEST_F(CameraTest, what_a_camera_draws_into_a_texture_can_be_shown_the_right_way_up)
{
    // Different colours above and below the middle show whether the snapshot comes out upside
    // down.
    Add({-540, 0, 1080, 960}, Red);
    Add({-540, -960, 1080, 960}, Green);
    std::shared_ptr<Texture> picture = Camera::Main().Snapshot(0.5f);
    EXPECT_EQ(picture->Width(), 135);
    Add({-100, -100, 200, 200}, picture);
    Add({-10, -10, 20, 20}, Blue);
    Draw();
    EXPECT_EQ(At(0, 50), "#FF0000");
    EXPECT_EQ(At(0, -50), "#00FF00");
    EXPECT_EQ(At(0, 0), "#0000FF");
}

TEST_F(CameraTest, effects_work_one_after_the_other_and_a_broken_one_is_passed_over)
{
    Add({-540, 0, 1080, 960}, Red);
    Camera& camera = Camera::Main();
    std::shared_ptr<Material> grey = Material::Create("Grey");
    std::shared_ptr<Material> hole = Material::Create("Hole");
    hole->Set("_Size", Vec2{0.2f, 0.2f});
    camera.Add<TestEffect>().material = grey;
    // Has no material and throws, so the hole after it must work on the grey picture from before
    // it.
    camera.Add<TestEffect>();
    TestEffect& last = camera.Add<TestEffect>();
    last.material = hole;
    Draw();
    // Hex 4C is 76, about 0.3 of 255, the usual weight of red in a grey.
    EXPECT_EQ(At(0, 500), "#4C4C4C");
    EXPECT_EQ(At(0, 20), "#000000");
    last.SetEnabled(false);
    Draw();
    EXPECT_EQ(At(0, 20), "#4C4C4C");
    // One working effect is left instead of two. A flip in each pass would cancel out with two,
    // but show here as grey in the lower half.
    EXPECT_EQ(At(0, -500), "#000000") << "still the right way up";
}
