/*
 * Checks how services in the scene are found by their class, how a test puts its own in the place
 * of a real one, and how the manager hands its frames on to the framework's modules. Begin sets up
 * the manager with one event service below it, and the tests add what they need beside it. Frames
 * pass only when a test asks for them, so it can look at the state between two of them.
 */
#include "game/framework/GameManager.h"
#include "engine/ui/Pointer.h"
#include "game/framework/FsmComponent.h"
#include "game/framework/events/EventComponent.h"
#include "tests/game/framework/FrameworkTest.h"

namespace {

// Is an event service by its base but has a class name of its own, so it can be registered beside
// the real one.
class OwnEventComponent : public EventComponent {
    FIELDS(OwnEventComponent, EventComponent)
};

// Takes longer than a frame has.
template <int priority> class SlowModule : public GameFrameworkModule {
public:
    int Priority() const override { return priority; }
    void Update(float, float) override
    {
        // Counts the updates that see the pointer go down, so a tap seen twice shows up just like
        // a missed one.
        taps += Pointer::Get().WentDown();
        Clock::Get().BeginFrame(0.02f);
    }
    void Shutdown() override {}
    int taps = 0;
};
using SlowForms = SlowModule<2>;
using SlowGuides = SlowModule<1>;
MODULE(SlowForms)
MODULE(SlowGuides)

class GameManagerTest : public FrameworkTest {
protected:
    // As a layout makes it: everything is there before the first hook is called.
    GameManager& Begin()
    {
        root.SetActive(false);
        GameManager& manager = root.Add<GameManager>();
        root.AddChild("Services").Add<EventComponent>();
        root.SetActive(true);
        return manager;
    }
    SceneObject& root = scene.Root().AddChild("Game");
};

} // namespace

TEST_F(GameManagerTest, publishes_the_services_below_it)
{
    Begin();
    EXPECT_TRUE(GameManager::HasEvent());
    EXPECT_EQ(&GameManager::Event(), GameManager::GetGameComponent<EventComponent>());
    EXPECT_EQ(GameManager::GetGameComponent("EventComponent"), &GameManager::Event());
    scene.Clear();
    // The service can still be reached after the scene has been cleared. One that was never there
    // gives false, or an exception with its name when it is asked for.
    EXPECT_TRUE(GameManager::HasEvent());
    EXPECT_FALSE(GameManager::HasFsm());
    try {
        GameManager::Fsm();
        ADD_FAILURE() << "a missing service was found";
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "The service Fsm is missing.");
    }
}

TEST_F(GameManagerTest, registers_one_service_of_each_class)
{
    Begin();
    SceneObject& other = scene.Root().AddChild("Other");
    other.Add<OwnEventComponent>();
    EXPECT_EQ(log.Said(), "");
    // The class OwnEventComponent was new and passed without complaint. This one has the class of
    // the first service, so it is reported and the first keeps its place.
    other.Add<EventComponent>();
    EXPECT_EQ(log.Said(), "GameManagerComponent type 'EventComponent' is already exist.\n");
    // The refused duplicate dies here too. It must not take the entry of the real service with it,
    // although both have the same class name.
    other.Destroy();
    EXPECT_EQ(GameManager::GetGameComponent("EventComponent"), &GameManager::Event());
    EXPECT_EQ(GameManager::GetGameComponent("OwnEventComponent"), nullptr);
}

TEST_F(GameManagerTest, lets_a_service_of_a_test_take_the_place_of_the_real_one)
{
    Begin();
    EventComponent& real = GameManager::Event();
    {
        auto& own = scene.Root().AddChild("Own").Add<OwnEventComponent>();
        // The replacement lasts as long as this object, so the real service is back at the end of
        // the block.
        const Registration replaced = GameManager::Replace(own);
        EXPECT_EQ(&GameManager::Event(), &own);
    }
    EXPECT_EQ(&GameManager::Event(), &real);
}

TEST_F(GameManagerTest, gives_the_modules_their_frames_unless_it_pauses)
{
    Begin();
    int heard = 0;
    struct Rang : GameEventArgs {
        int Id() const override { return -1; }
        void Clear() override {}
    };
    GameManager::Event().Subscribe(-1, [&](Object*, GameEventArgs&) { ++heard; });
    GameManager::Event().Fire(nullptr, ReferencePool::Acquire<Rang>());
    // The event is waiting already. A paused frame leaves it in the queue and does not drop it, so
    // the next frame can deliver it.
    GameManager::IsPause = true;
    Frame();
    EXPECT_EQ(heard, 0);
    GameManager::IsPause = false;
    Frame();
    EXPECT_EQ(heard, 1);
}

TEST_F(GameManagerTest, no_module_misses_a_tap_on_a_slow_phone)
{
    Begin();
    Pointer pointer;
    auto& forms = GameFrameworkEntry::GetModule<SlowForms>();
    auto& guides = GameFrameworkEntry::GetModule<SlowGuides>();
    for (int tap = 1; tap <= 2; ++tap) {
        pointer.Press({});
        pointer.Update();
        // The first module alone takes 0.02 seconds, as long as the whole frame, and still the
        // second has to see the press before the frame is over.
        Frame();
        EXPECT_EQ(forms.taps, tap);
        EXPECT_EQ(guides.taps, tap);
        pointer.Release({});
        pointer.Update();
        // No new press comes in these frames. If one of them showed the old press again, a count
        // would run ahead of tap in the next round.
        Frame();
        pointer.Update();
        Frame(); // of one of them
    }
}
