/*
 * Checks single tweens from start to end: where they begin, how they loop, what their callbacks
 * tell and in which order, and who may stop them. The fixture moves one box, lets frames of 0.1 s
 * run and collects words noted by the callbacks. Much of it is about calls made at awkward
 * moments, such as killing, creating or destroying from within a callback or in mid-motion.
 */
#include "engine/core/Log.h"
#include "tests/FrameRunner.h"

namespace {

class TweenTest : public FrameRunner {
protected:
    std::function<void()> Note(const char* word)
    {
        return [this, word] { notes += word; };
    }

    std::string Notes() { return std::exchange(notes, {}); }

    SceneObject& box = scene.Root().AddChild("box");
    std::string notes;
};

// The tween is a parameter by value and lives in the coroutine, but the notes are a reference and
// have to outlive it.
Routine WaitFor(Tween tween, std::string& notes)
{
    co_await tween;
    notes += "over";
}

} // namespace

TEST_F(TweenTest, starts_from_where_the_object_is_when_its_delay_is_over)
{
    box.MoveXTo(10, 1).Delay(0.5f).Ease(Ease::Linear);
    Run(0.5f);
    box.SetPosition({2, 7});
    Run(0.5f);
    // The start is 2, where the box was put after the delay, and not 0, where it was when the
    // tween was made: 2 + 8 * 0.5 = 6. The y of 7 stays untouched.
    EXPECT_NEAR(box.Position().x, 6, 1e-4);
    Run(0.5f);
    EXPECT_EQ(box.Position(), (Vec2{10, 7}));
    EXPECT_EQ(tweens.Count(), 0);
}

TEST_F(TweenTest, loops_as_it_is_told)
{
    struct {
        LoopKind kind;
        bool isRelative;
        // Values at 0.4, 0.8, 1.2, 1.6 and 2 s. At 1.2 s the second loop is 0.2 s old: Restart
        // gives 2, Yoyo 10 - 2 = 8 and Incremental 10 + 2 = 12.
        std::vector<float> every04Seconds;
    } cases[] = {
        {LoopKind::Restart, false, {4, 8, 2, 6, 10}},
        {LoopKind::Yoyo, false, {4, 8, 8, 4, 0}},
        {LoopKind::Incremental, true, {4, 8, 12, 16, 20}},
    };
    for (const auto& [kind, isRelative, expected] : cases) {
        box.SetPosition({});
        int steps = 0;
        Tween tween = box.MoveXTo(10, 1).Ease(Ease::Linear).Loops(2, kind).OnStep([&] { ++steps; });
        if (isRelative)
            tween.Relative();
        for (float x : expected) {
            Run(0.4f);
            EXPECT_NEAR(box.Position().x, x, 1e-3) << "loop kind " << static_cast<int>(kind);
        }
        // The end of the last loop counts as a step too.
        EXPECT_EQ(steps, 2);
        EXPECT_FALSE(tween.IsAlive());
    }
}

TEST_F(TweenTest, tells_completion_and_end_apart)
{
    auto start = [&](float seconds) {
        return box.ScaleTo(2, seconds)
            .OnStart(Note("start "))
            .OnComplete(Note("complete "))
            .OnKill(Note("kill"))
            .Id("growing");
    };
    // Even a tween of no length waits for the next frame and then goes through all its callbacks.
    start(0);
    Frame();
    EXPECT_EQ(Notes(), "start complete kill");
    EXPECT_EQ(box.Scale().x, 2);

    start(1);
    Frame();
    box.KillTweens();
    EXPECT_EQ(Notes(), "start kill");

    start(1);
    Tween::KillAll("shrinking");
    // This one has not had a frame yet, so completing it must start it first. The other id matches
    // nothing and leaves it alone.
    Tween::KillAll("growing", true);
    EXPECT_EQ(Notes(), "start complete kill");

    Tween endless = start(1).Loops(-1, LoopKind::Yoyo);
    Run(5);
    EXPECT_TRUE(endless.IsAlive());
    // An endless tween has no end to jump to, so even here it is only killed and does not tell
    // completion.
    endless.Kill(true);
    EXPECT_EQ(Notes(), "start kill");
}

TEST_F(TweenTest, belongs_to_whom_it_is_given)
{
    std::string ends;
    auto tell = [&](bool isFinished) { ends += isFinished ? "finished " : "killed "; };
    // Owned by the box, the sequence is killed as a whole. Without an owner it would go on to its
    // callback when only its part is killed, and "then" would be noted.
    Sequence().Append(box.ScaleTo(2, 1)).Then(Note("then")).OnEnd(tell).OwnedBy(&box);
    box.After(1, Note("after")).OwnedBy(&box);
    Frame();
    box.KillTweens();
    Run(2);
    EXPECT_EQ(Notes() + ends, "killed ");
    box.ScaleTo(1, 0.5f).OnEnd(tell);
    Run(1);
    EXPECT_EQ(ends, "killed finished ");
}

TEST_F(TweenTest, follows_a_goal_that_moves)
{
    SceneObject& goal = scene.Root().AddChild("Goal");
    goal.SetWorldPosition({1, 0, 0});
    // The goal is read anew while the tween runs; with the position from the start, y would stay
    // 0.
    box.WorldMoveTo(goal, 1);
    Run(0.5f);
    goal.SetWorldPosition({2, 3, 0});
    Run(1);
    EXPECT_NEAR(box.WorldPosition().y, 3, 0.01f);
}

TEST_F(TweenTest, may_be_killed_created_and_restarted_by_callbacks)
{
    SceneObject& other = scene.Root().AddChild("other");
    Tween victim;
    // Both tweens end in the same frame. The victim comes later in it, so it must be skipped
    // although its time is up as well. It is captured by reference because it gets its tween only
    // below.
    box.MoveXTo(1, 0.1f).OnComplete([&] {
        victim.Kill();
        for (int i = 0; i < 300; ++i) // more than there is room for
            other.MoveYTo(static_cast<float>(i), 0.1f);
    });
    victim = other.MoveXTo(1, 0.1f).OnComplete(Note("survived"));
    int rounds = 0;
    Tween again = box.ScaleTo(3, 0.1f);
    // Restarting from its own completion must keep the tween alive, callback included: two
    // restarts make three rounds.
    again.OnComplete([&] {
        if (++rounds < 3)
            again.Restart();
    });
    Tween suicide = box.RotateTo(90, 1);
    // The tween ends while its own update callback is running, and still tells its end just once.
    suicide.OnUpdate([&] { suicide.Kill(); }).OnKill(Note("killed"));
    Run(0.5f);
    EXPECT_EQ(Notes(), "killed");
    // All 300 run side by side on the same value; the one made last is applied last and wins.
    EXPECT_EQ(other.Position(), (Vec2{0, 299}));
    EXPECT_EQ(rounds, 3);
    EXPECT_EQ(tweens.Count(), 0);
}

TEST_F(TweenTest, ends_with_its_object_while_callbacks_can_still_reach_it)
{
    // The name is read while the box is being destroyed, so its tweens have to end before the
    // object itself is gone.
    box.MoveXTo(1, 1).OnComplete(Note("complete")).OnKill([&] { notes += "end of " + box.Name(); });
    DelayedCall(&box, 1, Note("called"));
    SceneObject& other = scene.Root().AddChild("other");
    // The tween moves another object but is tied to the life of the box.
    Tween linked = other.MoveXTo(1, 1).LinkTo(&box);
    Frame();
    box.Destroy();
    Frame();
    EXPECT_EQ(Notes(), "end of box");
    EXPECT_FALSE(linked.IsAlive());
    Run(2);
    EXPECT_EQ(Notes(), "");
}

TEST_F(TweenTest, comes_to_rest_where_it_was_however_often_it_is_shaken)
{
    struct {
        const char* name;
        std::function<void()> start;
    } cases[] = {
        {"punch", [&] { box.PunchPosition(Vec3(30, -8), 0.5f); }},
        {"shake", [&] { box.ShakePosition(0.5f, Vec3(9, 9)); }},
        {"harmonic shake", [&] { box.ShakePosition(0.5f, Vec3(9, 0), 20, {.fadesOut = false, .isHarmonic = true}); }},
        {"pop", [&] { box.Pop(); }},
        {"turn", [&] { box.ShakeRotation(0.5f, Vec3(0, 0, 15)); }},
    };
    box.SetPosition({3, 4});
    box.SetScale(1.5f);
    for (const auto& [name, start] : cases) {
        start();
        Run(0.2f);
        EXPECT_TRUE(box.Position() != (Vec2{3, 4}) || box.Scale().x != 1.5f || box.Rotation().z != 0) << name;
        // The second start comes while the box is displaced. It must return to the place of rest
        // from before the first one, or each interruption would shift the box a little.
        start();
        Run(1);
        EXPECT_EQ(box.Position(), (Vec2{3, 4})) << name;
        EXPECT_EQ(box.Scale().x, 1.5f) << name;
        EXPECT_EQ(box.Rotation().z, 0) << name;
    }
}

TEST_F(TweenTest, jumps_turns_and_follows_a_path)
{
    // Two jumps in 0.8 s take 0.4 s each, so at 0.2 s the first is at its peak of -6 and a quarter
    // of the way is done.
    box.JumpTo({10, 0}, -6, 2, 0.8f);
    box.RotateTo(-720, 0.8f).Ease(Ease::Linear);
    Run(0.2f);
    EXPECT_NEAR(box.Position().x, 2.5f, 1e-4);
    EXPECT_NEAR(box.Position().y, -6, 1e-4);
    // A quarter of -720: full turns are carried out and not shortened to the nearest equal angle.
    EXPECT_NEAR(box.Rotation().z, -180, 1e-3);
    Run(0.6f);
    EXPECT_EQ(box.Position(), (Vec2{10, 0}));
    EXPECT_EQ(box.Rotation().z, -720);

    box.SetWorldPosition({});
    // The path begins where the box is, so it has two legs of length 1 and half the time leads to
    // the corner.
    box.WorldPathTo({{1, 0}, {1, 1}}, 1).Ease(Ease::Linear);
    Run(0.5f);
    EXPECT_NEAR(box.WorldPosition().x, 1, 1e-4);
    EXPECT_NEAR(box.WorldPosition().y, 0, 1e-4);
    Run(0.5f);
    EXPECT_NEAR(box.WorldPosition().y, 1, 1e-4);
}

TEST_F(TweenTest, keeps_its_own_time)
{
    clock.SetScale(0);
    box.MoveXTo(10, 1).Ease(Ease::Linear).Unscaled();
    box.MoveYTo(10, 1);
    Run(0.5f);
    EXPECT_NEAR(box.Position().x, 5, 1e-4);
    EXPECT_EQ(box.Position().y, 0);
    clock.SetScale(1);
    box.KillTweens();

    // From skips time, not distance: 0.2 s and one frame of 0.1 s give 3. The start value is still
    // taken later, from the position set below.
    Tween tween = box.MoveXTo(10, 1).Ease(Ease::Linear).From(0.2f);
    box.SetPosition({});
    Frame();
    EXPECT_NEAR(box.Position().x, 3, 1e-4);
    tween.Pause();
    Run(1);
    tween.Resume();
    tween.SetSpeed(2);
    // The second in pause does not count; at double speed the frame is worth 0.2 s and leads from
    // 3 to 5.
    Frame();
    EXPECT_NEAR(box.Position().x, 5, 1e-4);
    tween.Seek(0.7f);
    // Seek applies the value at once, without waiting for a frame.
    EXPECT_NEAR(box.Position().x, 7, 1e-4);
    tween.Complete();
    EXPECT_EQ(box.Position().x, 10);
}

TEST_F(TweenTest, can_be_awaited_to_its_end_or_death)
{
    class Waiter : public Component {
        FIELDS(Waiter, Component)
    };
    Waiter& waiter = box.Add<Waiter>();
    Tween tween = box.MoveXTo(10, 0.3f);
    waiter.Start(WaitFor(tween, notes));
    Run(0.2f);
    EXPECT_EQ(Notes(), "");
    Frame();
    EXPECT_EQ(Notes(), "over");
    tween = box.MoveXTo(0, 10);
    waiter.Start(WaitFor(tween, notes));
    // A killed tween must wake its waiter as well, or the routine would hang for good.
    tween.Kill();
    Frame();
    EXPECT_EQ(Notes(), "over");
}

TEST_F(TweenTest, any_value_can_be_tweened_and_a_throwing_setter_stops_nobody)
{
    Color color{0, 0, 0, 1};
    std::function<Color()> get = [&] { return color; };
    TweenValue(
        &box, get, [&](Color value) { color = value; }, Color{1, 0.5f, 0, 1}, 0.2f)
        .Ease(Ease::Linear);
    LogSink before = SetLogSink(nullptr);
    // It throws in the same frame in which the colour has to arrive at half its way.
    box.TweenNumber(1, 2, 0.1f, [](float) { throw std::runtime_error("meant to be thrown"); });
    Frame();
    SetLogSink(before);
    EXPECT_NEAR(color.r, 0.5f, 1e-5);
    EXPECT_NEAR(color.g, 0.25f, 1e-5);
}
