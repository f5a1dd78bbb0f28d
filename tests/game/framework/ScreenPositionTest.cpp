#include "engine/render/Renderer.h"
#include "engine/render/SafeArea.h"
#include "game/framework/GameManager.h"
#include "game/framework/ISimpleClick.h"
#include "game/framework/SceneComponent.h"
#include "game/framework/ScreenPositionUtil.h"
#include "game/framework/UIPathRoute.h"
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
        <Image name="Back" with="Bell" size="1 1"/>
        <Image name="Front" size="0.2 0.2"/>
    </Object>)");
    game.Show("Bells");
    Wait(0.1f);
    Bell& bell = *engine.scene.Find("Back")->Get<Bell>();
    const Vec2 middle = ScreenPositionUtil::GetScreenCenterPos();
    const Vec2 beside = middle + Vec2{80, 0};
    Tap(beside, beside + Vec2{0, 40});
    EXPECT_EQ(bell.rings, 1);
    Tap(beside, beside + Vec2{0, 60});
    Tap(middle, middle); // covered
    EXPECT_EQ(bell.rings, 1);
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
    EXPECT_TRUE(old);
    scenes.LoadSceneAsync("Garden", tell);
    EXPECT_TRUE(WaitUntil([&] { return !old; }));
    EXPECT_EQ(told, "nothing Garden ");
    EXPECT_EQ(scenes.GetPercentComplete(), 1);
    EXPECT_TRUE(GameManager::HasScene());
}
