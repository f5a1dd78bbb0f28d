/*
 * Checks the timing of a Sequence, which plays tweens and callbacks on one common time line. The
 * tests build it with linear moves of one box, run frames and compare position and notes with
 * values worked out from the part times. They also cover loops, an ease over the whole, early
 * completion and parts that vanish on the way.
 */
#include "tests/FrameRunner.h"

namespace {

class SequenceTest : public FrameRunner {
protected:
    Tween Move(float x, float seconds) { return box.MoveXTo(x, seconds).Ease(Ease::Linear); }
    std::function<void()> Note(const char* word)
    {
        return [this, word] { notes += word; };
    }
    std::string Notes() { return std::exchange(notes, {}); }
    float X() { return box.Position().x; }

    SceneObject& box = Add("box");
    std::string notes;
};

} // namespace

TEST_F(SequenceTest, plays_its_parts_at_their_times)
{
    Sequence sequence;
    // Move fills 0 to 1 with the joined one beside it, "there" comes at 1, the pause lasts until
    // 1.5, the delay until 1.7 and the way back until 2.7. The inserted parts have their own times
    // and do not lengthen it.
    sequence.Append(Move(10, 1))
        .Join(box.MoveYTo(4, 0.5f).Ease(Ease::Linear))
        .Then(Note("there "))
        .Wait(0.5f)
        .Append(Move(0, 1).OnStart(Note("back ")).Delay(0.2f))
        .InsertCallback(0.3f, Note("early "))
        .Insert(1.2f, box.ScaleTo(2, 0));
    sequence.OnComplete(Note("done"));
    EXPECT_NEAR(sequence.Length(), 2.7f, 1e-5);
    Run(0.5f);
    EXPECT_NEAR(X(), 5, 1e-4);
    EXPECT_NEAR(box.Position().y, 4, 1e-4);
    Run(0.6f);
    EXPECT_EQ(Notes(), "early there ");
    EXPECT_EQ(box.Scale().x, 1);
    Run(1.1f);
    EXPECT_EQ(box.Scale().x, 2);
    // At 2.2 s the way back has run for half of its second.
    EXPECT_NEAR(X(), 5, 1e-3);
    Run(0.6f);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(Notes(), "back done");
    EXPECT_EQ(tweens.Count(), 0);
}

TEST_F(SequenceTest, a_long_frame_skips_nothing)
{
    // The Sequence object is gone after this line, yet what it describes plays on.
    Sequence().Append(Move(10, 1)).Then(Note("a")).Append(box.MoveXTo(5, 1).Relative()).Then(Note("b"));
    tweens.Update(10, 10);
    // The relative move must start from the finished first one, 10 + 5, although a single frame of
    // 10 s covers both.
    EXPECT_EQ(X(), 15);
    EXPECT_EQ(Notes(), "ab");
}

TEST_F(SequenceTest, loops_with_all_its_parts)
{
    Sequence inner;
    inner.Append(Move(10, 0.5f)).Append(Move(4, 0.5f)).Then(Note("."));
    Sequence outer;
    // A round lasts 2 s, 1 for the inner sequence and 1 for the wait, which is what the three runs
    // below add up to.
    outer.Append(inner).Wait(1).Loops(-1);
    for (int round = 0; round < 3; ++round) {
        Run(0.5f);
        EXPECT_NEAR(X(), 10, 0.1f) << round;
        Run(1);
        EXPECT_NEAR(X(), 4, 1e-3) << round;
        Run(0.5f);
    }
    EXPECT_EQ(Notes(), "...");
    outer.Kill();

    box.SetPosition({});
    Sequence().Append(Move(10, 0.5f)).Append(Move(30, 0.5f)).Loops(2, LoopKind::Yoyo);
    Run(1.3f);
    // At 1.3 s the way back stands where 0.7 s was: 10 + 20 * 0.2 / 0.5 = 18. At 1.8 s it is 0.2
    // s, which gives 4.
    EXPECT_NEAR(X(), 18, 1e-3);
    Run(0.5f);
    EXPECT_NEAR(X(), 4, 1e-3);
    Run(0.2f);
    EXPECT_EQ(X(), 0);
}

TEST_F(SequenceTest, one_ease_spans_the_whole)
{
    Sequence().Append(Move(10, 0.5f)).Append(Move(20, 0.5f)).Ease(Ease::InQuad);
    Run(0.5f);
    // The ease bends the time of the whole: half of it gives 0.5^2 = 0.25 s, the middle of the
    // first move.
    EXPECT_NEAR(X(), 5, 1e-3);
    Run(0.5f);
    EXPECT_EQ(X(), 20);
}

TEST_F(SequenceTest, completing_it_does_all_it_was_going_to_do)
{
    Sequence sequence;
    sequence.Append(Move(10, 1)).Then(Note("a")).Append(box.ScaleTo(2, 1)).OnComplete(Note("b")).OnKill(Note("c"));
    Run(0.2f);
    // Completing also does the parts not yet begun, in their order, before the sequence tells of
    // its own end.
    sequence.Kill(true);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(box.Scale().x, 2);
    EXPECT_EQ(Notes(), "abc");
}

TEST_F(SequenceTest, goes_on_without_parts_that_were_killed_or_lost_their_object)
{
    SceneObject& other = scene.Root().AddChild("other");
    Sequence().Append(other.MoveXTo(1, 0.5f)).Append(Move(10, 0.5f)).Then(Note("end"));
    Run(0.2f);
    other.Destroy();
    Run(0.6f);
    box.KillTweens();
    float stopped = X();
    // The lost part keeps its half second, so at 0.8 s the box has moved for 0.3 of 0.5 s.
    EXPECT_NEAR(stopped, 6, 1e-3);
    Run(0.2f);
    EXPECT_EQ(X(), stopped);
    EXPECT_EQ(Notes(), "end");

    Tween endless = Sequence().Append(Move(0, 1)).Append(Move(1, 1)).Loops(-1);
    Run(0.5f);
    box.KillTweens();
    EXPECT_FALSE(endless.IsAlive()) << "nothing would be left of it";
}
