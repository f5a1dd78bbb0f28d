/*
 * Checks where things stand on the screen and what a pointer reaches there, along with the change
 * of scenes and flights along a route. The tests run a whole game: they add a layout as text, show
 * it and wait some frames before they look. Pointer positions are in pixels while layouts count in
 * finer units, so the two must not be mixed.
 */
#include "engine/render/Renderer.h"
#include "engine/render/SafeArea.h"
#include "game/framework/GameManager.h"
#include "game/framework/SceneComponent.h"
#include "game/framework/device/ISimpleClick.h"
#include "game/framework/device/ScreenPositionUtil.h"
#include "game/framework/motion/UIPathRoute.h"
#include "tests/GameUnderTest.h"

namespace {

class Bell : public ISimpleClick {
public:
    void OnClickComplete() override { ++rings; }
    int rings = 0;
    FIELDS(Bell, ISimpleClick)
};
COMPONENT(Bell)

class ScreenPositionTest : public GameUnderTest {
protected:
    // The frames between the steps let the game meet press, move and release one after another;
    // the last two let the click be handled before rings are counted.
    void Tap(Vec2 from, Vec2 to)
    {
        Pointer& pointer = Pointer::Get();
        pointer.Press(from);
        Wait(FrameLength);
        pointer.Move(to);
        Wait(FrameLength);
        pointer.Release(to);
        Wait(2 * FrameLength);
    }
};

} // namespace

TEST_F(ScreenPositionTest, heights_by_the_shape_of_the_screen)
{
    struct Case {
        int width, height;
        float realHeight, scale;
    };
    // At a width of 1080 the scale is height / 1920, so 2100 gives 1.09375. The real height goes
    // by steps instead: 2100 still counts as 1920, and 2340 as 2160.
    for (const Case& c : {Case{1080, 1920, 1920, 1}, Case{1080, 2100, 1920, 1.09375f}, Case{1080, 2160, 2160, 1.125f},
                          Case{1080, 2340, 2160, 1.21875f}, Case{1440, 1920, 1920, 1}}) {
        engine.renderer.Resize(c.width, c.height);
        EXPECT_EQ(ScreenPositionUtil::RealHeight(), c.realHeight) << c.height;
        EXPECT_FLOAT_EQ(SafeArea::GetScaleChangeByScreenSize(), c.scale) << c.height;
        EXPECT_FLOAT_EQ(SafeArea::GetScaleChangeByScreenHeight(), c.scale) << c.height;
    }
}

TEST_F(ScreenPositionTest, a_click_begins_and_ends_at_about_the_same_place)
{
    AddLayout("Bells", R"(<Object>
        <Image name="Back" with="Bell" size="1000 1000"/>
        <Image name="Front" size="200 200"/>
    </Object>)");
    game.Show("Bells");
    Wait(0.1f);
    Bell& bell = *engine.scene.Find("Back")->Get<Bell>();
    const Vec2 middle = ScreenPositionUtil::GetScreenCenterPos();
    // Four units make a pixel, so Front reaches 25 pixels from the middle and Back 125. A point 80
    // pixels aside meets Back alone and stays on it through both drags, so the length, 40 or 60,
    // decides whether the click counts.
    const Vec2 beside = middle + Vec2{80, 0};
    Tap(beside, beside + Vec2{0, 40});
    EXPECT_EQ(bell.rings, 1);
    Tap(beside, beside + Vec2{0, 60});
    Tap(middle, middle); // covered
    EXPECT_EQ(bell.rings, 1);
    // Front is hit first and has no Bell, so the plain search gives null, while the next one looks
    // on beneath it.
    EXPECT_EQ(ScreenPositionUtil::RaycastFindClick<Bell>(middle), nullptr);
    EXPECT_EQ(ScreenPositionUtil::RaycastFindClickMul<Bell>(middle), &bell);
}

TEST_F(ScreenPositionTest, the_next_scene_takes_the_place_of_the_present_one)
{
    AddLayout("Garden", "<Object/>");
    Ref<SceneObject> old = engine.scene.Root().AddChild("Old");
    SceneComponent& scenes = GameManager::Scene();
    EXPECT_EQ(scenes.GetPercentComplete(), 0);

    std::string told;
    auto tell = [&](SceneObject* next) { told += next ? next->Name() + " " : "nothing "; };
    scenes.LoadSceneAsync("Nowhere", tell);
    EXPECT_TRUE(WaitUntil([&] { return !told.empty(); }));
    // A scene that cannot be loaded is told as null and leaves the old one standing.
    EXPECT_TRUE(old);
    scenes.LoadSceneAsync("Garden", tell);
    EXPECT_TRUE(WaitUntil([&] { return !old; }));
    EXPECT_EQ(told, "nothing Garden ");
    EXPECT_EQ(scenes.GetPercentComplete(), 1);
    EXPECT_TRUE(GameManager::HasScene());
}

TEST_F(ScreenPositionTest, an_edge_may_ignore_the_notch)
{
    engine.device.facts.safeArea = {.top = 40, .bottom = 20};
    AddLayout("Notched", R"(<SafeArea applyTop="false"/>)");
    game.Show("Notched");
    Wait(0.1f);
    const SceneObject& inside = *engine.scene.Find("Notched");
    EXPECT_EQ(inside.Size(), (Vec2{1080, 1920 - 80})); // four units are a pixel
    // The area gives up 80 units at the bottom alone, so its middle rises by half of that.
    EXPECT_EQ(inside.LocalPosition().y, 40);
}

TEST_F(ScreenPositionTest, forms_keep_clear_of_the_notch_though_they_are_made_before_they_have_a_place)
{
    engine.device.facts.safeArea = {.top = 40};
    SceneObject& form = engine.scene.Root().AddChild("Form");
    const SceneObject& inside = form.AddChild("Body").Add<SafeArea>().ThisObject();
    Wait(0.1f);
    // The size comes after SafeArea has had frames without one, so the inset, 40 pixels or 160
    // units, has to be worked out anew.
    form.SetSize({1080, 1920});
    Wait(0.1f);
    EXPECT_EQ(inside.Size(), (Vec2{1080, 1920 - 160}));
}

TEST_F(ScreenPositionTest, a_copy_flies_along_the_route)
{
    AddLayout("Route", R"(<UIPathRoute>
        <Image name="Coin" at="0 500" size="50 50"/>
        <Object name="ablePanel" at="0 300" size="100 100">
            <Object name="routeParent" stretch="0">
                <Object anchor="top"/>
                <Object at="50 0"/>
                <Object name="End" anchor="bottom"/>
            </Object>
        </Object>
    </UIPathRoute>)");
    game.Show("Route");
    Wait(0.1f);
    SceneObject& coin = *engine.scene.Find("Coin");
    const Vec3 target(0, -0.5f);
    Ref<SceneObject> arrived;
    coin.GetAbove<UIPathRoute>()->FlyEffectTo(coin, target, 0.5f, [&](SceneObject& copy) { arrived = copy; });
    EXPECT_TRUE(WaitUntil([&] { return !!arrived; }));
    EXPECT_NE(arrived, &coin);
    EXPECT_NEAR(arrived->WorldPosition().y, target.y, 0.01f);
}
