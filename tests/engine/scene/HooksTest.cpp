/*
 * Checks which hooks a component gets, in which order and how often, also when a hook destroys,
 * moves or throws. Witness writes each hook with its object's name into one shared list and then
 * runs act, through which a test steps in at that moment. Said hands over the list and empties it,
 * so each comparison sees what was called since the last one.
 */
#include "tests/FrameRunner.h"
#include "tests/LogWitness.h"

namespace {

using Calls = std::vector<std::string>;

// Writes down each hook, and then does as it was told.
class Witness : public Component {
public:
    // Static, so the notes outlive the components and keep the order between objects.
    static inline Calls calls;
    static inline std::function<void(Witness&, std::string_view hook)> act;

protected:
    void WhenCreated() override { Note("created"); }
    void WhenEnabled() override { Note("enabled"); }
    void WhenStarted() override { Note("started"); }
    void EachFrame() override { Note("frame"); }
    void LateInFrame() override { Note("late"); }
    void WhenDisabled() override { Note("disabled"); }
    void WhenDestroyed() override { Note("destroyed"); }
    void WhenResized() override { Note("resized"); }

private:
    void Note(std::string_view hook)
    {
        // Written down before act runs, so a hook that throws or destroys its own object is still
        // on the list.
        calls.push_back(Name() + " " + std::string(hook));
        if (act)
            act(*this, hook);
    }

    FIELDS(Witness, Component)
};

class HooksTest : public FrameRunner {
protected:
    HooksTest() { Witness::calls.clear(); } // what the last test left was destroyed after it
    // act may refer to variables of a test that is over, and the scene still calls hooks when it
    // is destroyed after this.
    ~HooksTest() override { Witness::act = nullptr; }

    static Calls Said() { return std::exchange(Witness::calls, {}); }
};

} // namespace

TEST_F(HooksTest, come_only_to_what_is_in_front_while_all_else_stands_still)
{
    SceneObject& behind = Add("behind");
    SceneObject& front = Add("front");
    behind.Add<Witness>();
    int steps = 0;
    // A coroutine keeps its parameters but not the captures of its lambda, so steps is handed in.
    const auto count = [](int& steps) -> Routine {
        for (;; ++steps)
            co_await NextFrame();
    };
    behind.Get<Witness>()->Start(count(steps));
    scene.StopAllBut(&front);
    // Added after the stop, but below front, so it runs.
    front.AddChild("sheet").Add<Witness>();
    Frame();
    // Drops the hooks of waking and starting, so that the next frame shows just what comes in an
    // ordinary one.
    Said();
    Frame();
    EXPECT_EQ(Said(), (Calls{"sheet frame", "sheet late"}));
    EXPECT_EQ(steps, 0);
    front.Destroy();
    Frame();
    // With front gone the rest moves again within the same frame. Behind starts only now, as it
    // never had a frame before.
    EXPECT_EQ(Said(), (Calls{"sheet disabled", "sheet destroyed", "behind started", "behind frame", "behind late"}));
    EXPECT_EQ(steps, 1);
}

TEST_F(HooksTest, come_in_order)
{
    SceneObject& a = Add("a");
    SceneObject& b = a.AddChild("b");
    a.SetActive(false);
    // Added below a sleeping object, the witnesses hear nothing, not even that they are created.
    a.Add<Witness>();
    b.Add<Witness>();
    Frame();
    EXPECT_EQ(Said(), Calls());
    a.SetActive(true);
    // Both are created before either is enabled, parent first, so an enabled hook can count on its
    // neighbours.
    EXPECT_EQ(Said(), (Calls{"a created", "b created", "a enabled", "b enabled"}));
    Frame();
    EXPECT_EQ(Said(), (Calls{"a started", "b started", "a frame", "b frame", "a late", "b late"}));
    a.SetActive(false);
    Frame();
    EXPECT_EQ(Said(), (Calls{"a disabled", "b disabled"}));
    a.SetActive(true);
    Frame();
    // Waking again brings neither created nor started a second time.
    EXPECT_EQ(Said(), (Calls{"a enabled", "b enabled", "a frame", "b frame", "a late", "b late"}));
    a.Destroy();
    // The end is told from the child up, unlike the other hooks, so a parent is still whole when
    // its child goes.
    EXPECT_EQ(Said(), (Calls{"a disabled", "b disabled", "b destroyed", "a destroyed"}));
}

TEST_F(HooksTest, reach_who_is_destroyed_while_its_parent_falls_asleep)
{
    SceneObject& a = Add("a");
    SceneObject& b = a.AddChild("b");
    a.Add<Witness>();
    b.Add<Witness>();
    Frame();
    Said();
    // Destroys b from within a's hook, before b has heard that it falls asleep. It must still hear
    // disabled, and before destroyed.
    Witness::act = [&b](Witness& witness, std::string_view hook) {
        if (witness.Name() == "a" && hook == "disabled")
            b.Destroy();
    };
    a.SetActive(false);
    EXPECT_EQ(Said(), (Calls{"a disabled", "b disabled", "b destroyed"}));
    // Further frames would bring out a second call that was put off.
    Frame();
    Frame();
    EXPECT_EQ(Said(), Calls());
}

TEST_F(HooksTest, tell_of_another_size_once_and_not_before_waking)
{
    SceneObject& a = Add("a");
    SceneObject& b = a.AddChild("b");
    // Anchored from 0 to 1 across and at 0 both times upwards, b follows the width of a but not
    // its height.
    b.SetAnchors({0, 0}, {1, 0});
    b.Add<Witness>();
    Said();
    a.SetSize({100, 50});
    EXPECT_EQ(Said(), Calls{"b resized"});
    a.SetSize({100, 80}); // b is as wide as before
    EXPECT_EQ(Said(), Calls());
    b.SetActive(false);
    a.SetSize({200, 80});
    a.SetSize({300, 80});
    b.SetActive(true);
    // Two changes during sleep make one call, and it comes after enabled.
    EXPECT_EQ(Said(), (Calls{"b disabled", "b enabled", "b resized"}));
}

// Whichever hook destroys whatever: each object hears of its end once, if it ever began, and nothing comes after.
TEST_F(HooksTest, may_destroy_anything)
{
    // Eight hooks and four victims make 32 runs, each with a new family of objects.
    for (std::string hook : {"created", "enabled", "started", "resized", "frame", "late", "disabled", "destroyed"})
        for (std::string victim : {"parent", "first", "second", "child"}) {
            SceneObject& parent = Add("parent");
            // A braced list is evaluated from left to right, so first is already Child(0) when the
            // last entry asks for it.
            const std::vector<Ref<SceneObject>> objects{parent, parent.AddChild("first"), parent.AddChild("second"),
                                                        parent.Child(0).AddChild("child")};
            Witness::act = [&](Witness& witness, std::string_view called) {
                // Only first acts, so the victims are the one above it, itself, the one beside it
                // and the one below it.
                if (witness.Name() == "first" && called == hook)
                    for (const Ref<SceneObject>& object : objects)
                        if (object && object->Name() == victim) {
                            object->Destroy();
                            // Destroy works at once, so the reference is empty right after it. In
                            // the hooks of the end the object may still be found until they are
                            // through.
                            EXPECT_TRUE(called == "destroyed" || called == "disabled" || !object);
                        }
            };
            for (const Ref<SceneObject>& object : objects)
                if (object)
                    object->Add<Witness>();
            Frame();
            if (objects[1])
                objects[1]->SetSize({10, 10});
            Frame();
            if (objects[0])
                objects[0]->Destroy();
            Frame();
            for (const char* name : {"parent", "first", "second", "child"}) {
                auto count = [name](const char* what) {
                    return std::count(Witness::calls.begin(), Witness::calls.end(), std::string(name) + what);
                };
                // Equal counts also hold for an object that went before it was created: both are
                // 0.
                EXPECT_EQ(count(" destroyed"), count(" created")) << name << " when " << hook << " ends " << victim;
                EXPECT_EQ(count(" disabled"), count(" enabled")) << name << " when " << hook << " ends " << victim;
            }
            // The next run has to count from nothing.
            Said();
        }
}

TEST_F(HooksTest, of_the_end_still_find_everybody_but_save_nobody)
{
    Ref<Witness> panel = Add("panel").Add<Witness>();
    Ref<Witness> button = panel->AddChild("button").Add<Witness>();
    Witness::act = [&](Witness&, std::string_view hook) {
        if (hook != "destroyed")
            return;
        // While the hooks run, both references still hold, whichever of the two is being told.
        EXPECT_TRUE(panel && button);
        // Neither a new parent nor waking takes the button out of what is being destroyed.
        button->SetParent(&scene.Root());
        button->SetActive(true);
    };
    panel->Destroy();
    EXPECT_FALSE(panel || button);
    EXPECT_TRUE(scene.Root().Children().empty());
}

TEST_F(HooksTest, that_throw_are_logged_with_the_path_and_the_frame_goes_on)
{
    LogWitness log;
    SceneObject& panel = Add("Panel");
    panel.AddChild("Button").Add<Witness>();
    panel.AddChild("Next").Add<Witness>();
    // Button throws in whatever hook it gets, while Next, its later sibling, must come through to
    // late, the last hook of a frame.
    Witness::act = [](Witness& witness, std::string_view) {
        if (witness.Name() == "Button")
            throw std::runtime_error("meant to be thrown");
    };
    Frame();
    EXPECT_NE(log.Said().find("Panel/Button: meant to be thrown"), std::string::npos);
    EXPECT_EQ(Said().back(), "Next late");
}

TEST_F(HooksTest, what_a_scene_leaves_behind_as_it_is_cleared_goes_too)
{
    // Hangs below Lasting, which Clear must leave alone.
    SceneObject& kept = scene.Lasting().AddChild("kept");
    Add("tile").Add<Witness>();
    Witness::act = [&](Witness&, std::string_view hook) {
        // Makes a new object in the middle of the clearing, when the tile is already on its way
        // out.
        if (hook == "destroyed")
            Add("dust");
    };
    scene.Clear();
    EXPECT_TRUE(scene.Root().Children().empty());
    EXPECT_EQ(scene.Find("kept"), &kept);
}
