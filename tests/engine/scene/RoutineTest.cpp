/*
 * Follows routines through their waits by the letters they add to a string, frame by frame. Each
 * test starts a routine on owner, calls Frame and compares the string. The routines hold
 * references to it, so the letters also tell how far one got before it failed or was stopped.
 */
#include "tests/FrameRunner.h"
#include "tests/LogWitness.h"

namespace {

class Owner : public Component {
    FIELDS(Owner, Component)
};

using Steps = std::string;

// Adds a dot when the routine's locals are destroyed, whether it ran to its end or was stopped in
// the middle.
struct Leaving {
    Steps& steps;
    ~Leaving() { steps += '.'; }
};

Routine WaitForAll(Steps& steps)
{
    Leaving leaving{steps};
    steps += 'a';
    co_await EndOfFrame();
    steps += 'b';
    co_await NextFrame();
    steps += 'c';
    co_await Seconds(0.25f);
    steps += 'd';
    co_await RealSeconds(0.25f);
    steps += 'e';
    co_await Until([&steps] { return steps.back() == '!'; });
    steps += 'f';
}

Routine FailInside()
{
    // The first question gets false and the second throws, so the exception comes out of a real
    // wait and not out of the first call.
    co_await Until([waits = true]() mutable {
        if (std::exchange(waits, false))
            return false;
        throw std::runtime_error("meant to be thrown");
    });
}

Routine CatchWhatFails(Steps& steps)
{
    try {
        co_await FailInside();
    } catch (const std::runtime_error&) {
        steps += "caught";
    }
    co_await FailInside();
    steps += "never";
}

Routine Forever(Steps& steps, std::function<void()> act)
{
    Leaving leaving{steps};
    while (true) {
        co_await NextFrame();
        steps += 'x';
        act();
        steps += 'y';
    }
}

class RoutineTest : public FrameRunner {
protected:
    Owner& owner = Add("place").AddChild("owner").Add<Owner>();
    Steps steps;
};

} // namespace

TEST_F(RoutineTest, wait_for_what_they_say)
{
    clock.RunByHand(DateTime(2026, 3, 2));
    clock.SetScale(0.5f);
    RunningRoutine running = owner.Start(WaitForAll(steps));
    EXPECT_EQ(steps, "a");
    // Time runs at half speed, so Seconds takes five frames (c to d) and RealSeconds only three (d
    // to e). That fits frames of 0.1: 0.25 / 0.05 = 5, and 0.25 / 0.1 rounded up is 3.
    for (const char* then : {"ab", "abc", "abc", "abc", "abc", "abc", "abcd", "abcd", "abcd", "abcde"}) {
        Frame();
        EXPECT_EQ(steps, then);
    }
    steps += '!';
    EXPECT_TRUE(running.IsRunning());
    Frame();
    EXPECT_EQ(steps, "abcde!f.");
    EXPECT_FALSE(running.IsRunning());
}

TEST_F(RoutineTest, hand_on_what_is_thrown_and_the_outermost_is_logged)
{
    LogWitness log;
    owner.Start(CatchWhatFails(steps));
    Frame();
    Frame();
    EXPECT_EQ(steps, "caught");
    Frame();
    Frame();
    EXPECT_EQ(steps, "caught");
    EXPECT_NE(log.Said().find("place/owner: meant to be thrown"), std::string::npos);
}

// From outside they end at once; from inside they get as far as their next wait.
TEST_F(RoutineTest, end_when_they_are_stopped)
{
    RunningRoutine running;
    const std::function<void()> ways[] = {
        [&] { running.Stop(); },         [&] { owner.StopRoutines(); },
        [&] { owner.SetActive(false); }, [&] { owner.Parent()->SetActive(false); },
        [&] { owner.Destroy(); },
    };
    for (const std::function<void()>& stop : ways) {
        // Undoes what the way before has switched off. Destroy stands last in the list, because
        // owner is gone after it.
        owner.Parent()->SetActive(true);
        owner.SetActive(true);
        running = owner.Start(Forever(steps, [] {}));
        Frame();
        stop();
        EXPECT_EQ(std::exchange(steps, ""), "xy.");
        EXPECT_FALSE(running.IsRunning());
        Frame();
        EXPECT_EQ(steps, "");
    }
    Owner& another = Add("another").Add<Owner>();
    another.Start(Forever(steps, [&] { another.Destroy(); }));
    Frame();
    // The y is still added after Destroy, as the routine is running at that moment; the dot
    // follows at its next wait.
    EXPECT_EQ(steps, "xy.");
}

TEST_F(RoutineTest, go_on_while_only_the_component_is_switched_off)
{
    owner.Start(Forever(steps, [] {}));
    // Unlike SetActive on the object, this leaves the routines running.
    owner.SetEnabled(false);
    Frame();
    EXPECT_EQ(steps, "xy");
}
