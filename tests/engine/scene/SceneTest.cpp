/*
 * Checks the life of components in a scene: the order of their hooks, destruction in the middle of
 * a frame, exceptions, routines, clones and rectangles. Witness writes each hook with the name of
 * its object into the shared list calls, and the tests take that list out after each step and
 * compare it. Frame moves the clock by 0.1 seconds and then runs the scene, so waits can be
 * counted in frames.
 */
#include "engine/scene/Scene.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

namespace {

std::vector<std::string> calls;

class Witness : public Component {
public:
    std::function<void()> onFrame;
    Ref<Witness> friendly;

protected:
    void WhenCreated() override { calls.push_back(Name() + " created"); }
    void WhenEnabled() override { calls.push_back(Name() + " enabled"); }
    void WhenStarted() override { calls.push_back(Name() + " started"); }
    void EachFrame() override
    {
        calls.push_back(Name() + " frame");
        if (onFrame)
            onFrame();
    }
    void LateInFrame() override { calls.push_back(Name() + " late"); }
    void WhenDisabled() override { calls.push_back(Name() + " disabled"); }
    void WhenDestroyed() override { calls.push_back(Name() + " destroyed"); }

    FIELDS(Witness, Component, friendly)
};

class SceneTest : public testing::Test {
protected:
    // The list is shared by all tests and outlives them, so each one starts by emptying it.
    SceneTest() { calls.clear(); }

    void Frame()
    {
        clock.BeginFrame(0.1f);
        scene.Update();
        scene.EndFrame();
    }

    // Hands the list out and leaves it empty, so each comparison sees only what came since the
    // last one. Inside the tests this method hides the type of the same name, which is why they
    // write ::Calls.
    std::vector<std::string> Calls() { return std::exchange(calls, {}); }

    Clock clock;
    Scene scene;
};

using Calls = std::vector<std::string>;

Routine Count(int& steps)
{
    ++steps;
    co_await NextFrame();
    ++steps;
    co_await Seconds(0.25f);
    ++steps;
}

Routine CountThenFail(int& steps)
{
    co_await Count(steps);
    throw std::runtime_error("meant to be thrown");
}

Routine Outer(int& steps, bool& caught)
{
    try {
        co_await CountThenFail(steps);
    } catch (const std::runtime_error&) {
        caught = true;
    }
}

} // namespace

TEST_F(SceneTest, hooks_come_in_order)
{
    SceneObject& a = scene.Root().AddChild("a");
    SceneObject& b = a.AddChild("b");
    a.Add<Witness>();
    b.Add<Witness>();
    EXPECT_EQ(Calls(), (::Calls{"a created", "a enabled", "b created", "b enabled"}));
    Frame();
    // A hook runs for all objects before the next hook begins. WhenStarted waits for the first
    // frame and comes only once: it is not repeated below after the object was switched off and
    // on.
    EXPECT_EQ(Calls(), (::Calls{"a started", "b started", "a frame", "b frame", "a late", "b late"}));
    a.SetActive(false);
    Frame();
    EXPECT_EQ(Calls(), (::Calls{"a disabled", "b disabled"}));
    a.SetActive(true);
    Frame();
    EXPECT_EQ(Calls(), (::Calls{"a enabled", "b enabled", "a frame", "b frame", "a late", "b late"}));
    a.Destroy();
    // Children go before their parents here, and each is disabled before it is destroyed.
    // Switching off, above, went from the parent down.
    EXPECT_EQ(Calls(), (::Calls{"b disabled", "b destroyed", "a disabled", "a destroyed"}));
}

TEST_F(SceneTest, what_is_inactive_is_created_only_when_it_wakes)
{
    SceneObject& a = scene.Root().AddChild("a");
    a.SetActive(false);
    a.Add<Witness>();
    Frame();
    EXPECT_EQ(Calls(), ::Calls());
    a.SetActive(true);
    // Both hooks come at once, without a frame in between.
    EXPECT_EQ(Calls(), (::Calls{"a created", "a enabled"}));
}

TEST_F(SceneTest, an_object_may_destroy_itself_and_others_in_its_frame)
{
    Ref<Witness> first = scene.Root().AddChild("first").Add<Witness>();
    Ref<Witness> second = scene.Root().AddChild("second").Add<Witness>();
    Frame();
    // Throws away the entries of creation and of the first frame.
    Calls();
    first->onFrame = [&] {
        first->Destroy();
        second->Destroy();
    };
    Frame();
    EXPECT_FALSE(first);
    EXPECT_FALSE(second);
    // Neither of them gets its late hook, and second, which was still to come, does not even get
    // its frame.
    EXPECT_EQ(Calls(),
              (::Calls{"first frame", "first disabled", "first destroyed", "second disabled", "second destroyed"}));
}

TEST_F(SceneTest, an_exception_in_a_hook_is_logged_with_the_path_and_the_frame_goes_on)
{
    std::string logged;
    LogSink before = SetLogSink([&](LogLevel, std::string_view message) { logged = message; });
    SceneObject& panel = scene.Root().AddChild("Panel");
    panel.AddChild("Button").Add<Witness>().onFrame = [] { throw std::runtime_error("meant to be thrown"); };
    panel.AddChild("Next").Add<Witness>();
    Frame();
    // The sink refers to a local string, so the old one is put back before the test ends.
    SetLogSink(before);
    EXPECT_EQ(logged, "Panel/Button: meant to be thrown");
    EXPECT_EQ(calls.back(), "Next late");
}

TEST_F(SceneTest, routines_wait_fail_and_end_with_their_owner)
{
    Witness& owner = scene.Root().AddChild("a").Add<Witness>();
    int steps = 0;
    bool caught = false;
    RunningRoutine running = owner.Start(Outer(steps, caught));
    EXPECT_EQ(steps, 1);
    // The first step is taken within Start and the second in the next frame. Then 0.25 seconds
    // need three frames of 0.1, as 0.2 is too little, so the third step comes in the fourth frame.
    // The exception thrown after it passes through to Outer in that same frame.
    const std::pair<int, bool> expected[] = {{2, false}, {2, false}, {2, false}, {3, true}};
    for (auto [stepsThen, caughtThen] : expected) {
        Frame();
        EXPECT_EQ(steps, stepsThen);
        EXPECT_EQ(caught, caughtThen);
    }
    EXPECT_FALSE(running.IsRunning());

    steps = 0;
    owner.Start(Count(steps));
    owner.SetActive(false);
    owner.SetActive(true);
    Frame();
    // Switching the owner off ended the routine for good; switching it on again does not revive
    // it.
    EXPECT_EQ(steps, 1);
}

TEST_F(SceneTest, a_clone_refers_to_its_own_parts)
{
    SceneObject& original = scene.Root().AddChild("original");
    SceneObject& part = original.AddChild("part");
    original.Add<Witness>().friendly = part.Add<Witness>();
    SceneObject& clone = original.Clone();
    EXPECT_EQ(clone.Parent(), &scene.Root());
    // The reference pointed into the copied tree, so in the clone it points to the clone's own
    // part and not to that of the original.
    EXPECT_EQ(clone.Get<Witness>()->friendly, clone.Find("part")->Get<Witness>());
}

TEST_F(SceneTest, rectangles_follow_their_anchors_and_parents)
{
    SceneObject& screen = scene.Root().AddChild("screen");
    screen.SetScale(1 / 960.0f);
    screen.SetSize({1080, 1920});
    SceneObject& corner = screen.AddChild("corner");
    corner.SetAnchors({1, 1}, {1, 1});
    corner.SetPosition({-40, -60});
    SceneObject& stretched = screen.AddChild("stretched");
    stretched.SetAnchors({0, 0}, {1, 0.5f});
    stretched.SetOffsets({10, 20}, {-30, -40});

    // The upper right corner of 1080 by 1920 around its middle is (540, 960), less (40, 60). In
    // world space the height is 900 / 960 = 0.9375.
    EXPECT_EQ(corner.LocalPosition(), Vec3(500, 900));
    EXPECT_NEAR(corner.WorldPosition().y, 0.9375, 1e-5);
    // The anchors span 1080 by 960, and the offsets take 10 + 30 and 20 + 40 from it. The
    // rectangle runs from -530 to 510 and from -940 to -40, so its middle is (-10, -490).
    EXPECT_EQ(stretched.Size(), (Vec2{1040, 900}));
    EXPECT_EQ(stretched.LocalPosition(), Vec3(-10, -490));
    screen.SetSize({1080, 2400});
    // Half of 2400 is 1200: less 60 that gives the height here, and also the place of the corner.
    EXPECT_EQ(stretched.Size(), (Vec2{1040, 1140}));
    EXPECT_EQ(corner.LocalPosition(), Vec3(500, 1140));

    corner.SetRotation(30);
    Vec3 before = corner.WorldPosition();
    corner.SetParent(&scene.Root());
    EXPECT_NEAR(corner.WorldPosition().x, before.x, 1e-5);
    EXPECT_NEAR(corner.WorldPosition().y, before.y, 1e-5);
    // The root does not shrink what is in it, so the object has to take over the scale of the
    // screen.
    EXPECT_NEAR(corner.Scale().x, 1 / 960.0, 1e-7);
}
