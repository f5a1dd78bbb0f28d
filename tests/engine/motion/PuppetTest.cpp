/*
 * Checks how a Puppet poses its parts and plays its clips, and how a PuppetRig is read from text.
 * The fixture gives a small chest to a Puppet; its tests either show a single frame directly or
 * let frames run, then look at where the lid has come to and which callbacks have left a note. The
 * last two tests use the rig without a Puppet, for the moves known by name and for the messages
 * about wrong texts.
 */
#include "engine/motion/Puppet.h"
#include "engine/core/Log.h"
#include "tests/FrameRunner.h"

namespace {

// The lid hangs on the chest, so it stands at (10, 20) + (0, 100) = (10, 120). Most numbers in the
// tests follow from this text: idle lifts the chest by 40 in 1 s, open takes 0.4 s up to its last
// key, and wide adds its own turn to that of open.
constexpr const char* Chest = R"(
parts
    chest            at 10 20
        lid          at 0 100   turn 90
skin red
    lid              Kit[red]
clip idle 1
    chest y          0:0 Linear 1:40
clip open
    lid   turn       0:0 Linear 0.4:40
    lid   scale      0.2:1 Hold 0.4:2,3
    event 0.2 Creak
clip wide like open
    lid   turn       0:0 Linear 0.4:40
)";

class PuppetTest : public FrameRunner {
protected:
    PuppetTest() { puppet.SetRig(std::make_shared<PuppetRig>(PuppetRig::Parse(Chest, "Chest"))); }

    // Takes a point of the lid to where it appears, with the chest's movement included. The
    // default point shows the position alone; (1, 0) shows turn and scale as well.
    Vec2 Lid(Vec2 point = {})
    {
        Matrix place;
        puppet.PlaceOf("lid", place);
        return place * point;
    }

    ClipOptions Noting(std::string name)
    {
        return {.onComplete = [this, name] { notes += name + " "; },
                .onEvent = [this](const std::string& event) { notes += event + " "; }};
    }
    // Reading the notes empties them, so a check covers only what happened since the last one.
    std::string Notes() { return std::exchange(notes, {}); }

    Puppet& puppet = Add("chest").Add<Puppet>();
    std::string notes;
};

} // namespace

TEST_F(PuppetTest, parts_stand_on_each_other_and_are_moved_from_where_they_stand)
{
    EXPECT_EQ(Lid(), (Vec2{10, 120}));
    puppet.ShowFrame("idle", 0.5f);
    EXPECT_EQ(Lid(), (Vec2{10, 140}));
    // A negative time counts from the end of the clip. Just before it the lid is turned by 90 + 40
    // = 130 degrees, while the scale is still 1 and not yet 2.
    puppet.ShowFrame("open", -0.001f);
    EXPECT_NEAR(Lid({1, 0}).x, 10 + std::cos(130 * 3.14159f / 180), 0.01f) << "its scale is held until the last key";
    // On the last key itself the scale is 2, and the turns of open and wide give 90 + 40 + 40 =
    // 170 degrees.
    puppet.ShowFrame("wide", 0.4f);
    EXPECT_NEAR(Lid({1, 0}).y, 120 + 2 * std::sin(170 * 3.14159f / 180), 0.01f) << "movements add up";
    puppet.ShowSetupPose();
    EXPECT_EQ(Lid(), (Vec2{10, 120}));
}

TEST_F(PuppetTest, plays_loops_queues_and_tells)
{
    puppet.SetClip("open", false, Noting("opened"));
    ClipOptions queued = Noting("round");
    queued.isQueued = true;
    puppet.SetClip("idle", true, queued);
    EXPECT_EQ(puppet.CurrentClip(), "open");
    Run(0.3f);
    EXPECT_EQ(Notes(), "Creak ");
    Run(0.2f);
    EXPECT_EQ(Notes(), "opened ");
    EXPECT_EQ(puppet.CurrentClip(), "idle");
    // Of the 0.5 s, open used 0.4 and the rest went to idle, which has risen by 40 * 0.1 = 4. Time
    // left over is not lost between clips.
    EXPECT_NEAR(Lid().y, 124, 0.1f);
    Run(2);
    EXPECT_EQ(Notes(), "round round ");
}

TEST_F(PuppetTest, holds_its_first_frame_and_passes_softly_into_the_next_clip)
{
    puppet.SetClip("idle");
    puppet.SetClipSpeed(0);
    Run(1);
    EXPECT_EQ(Lid(), (Vec2{10, 120}));
    puppet.SetClipSpeed(1);
    Run(0.5f);
    // The lid is at 140 here. Halfway through the mix it is at (140 + 120) / 2 = 130, so the old
    // pose stands still while it fades; had idle gone on to 144, the result would be 132.
    puppet.SetClip("open", false, {.mix = 0.2f});
    Run(0.1f);
    EXPECT_NEAR(Lid().y, 130, 0.1f);
    Run(0.1f);
    EXPECT_NEAR(Lid().y, 120, 0.1f);
}

TEST_F(PuppetTest, a_missing_clip_is_over_with_the_next_frame)
{
    LogSink before = SetLogSink(nullptr);
    puppet.SetClip("dance", false, Noting("danced"));
    puppet.SetClip("idle", true, {.isQueued = true});
    // Advancing by no time must not end the missing clip yet.
    puppet.Advance(0);
    EXPECT_EQ(Notes(), "");
    Run(0.1f);
    EXPECT_EQ(Notes(), "danced ");
    EXPECT_EQ(puppet.CurrentClip(), "idle");

    puppet.SetRig("NoSuchPuppet");
    // Without a rig even a looping clip is over, and it tells so once instead of with each round.
    puppet.SetClip("idle", true, Noting("nothing"));
    Run(0.2f);
    EXPECT_EQ(Notes(), "nothing ");
    SetLogSink(before);
}

TEST_F(PuppetTest, callbacks_may_start_other_clips)
{
    // SetClip replaces the very clip whose callback is running, so the puppet must not touch the
    // old one afterwards.
    puppet.SetClip("open", false, {.onComplete = [&] { puppet.SetClip("idle", false, Noting("idled")); }});
    Run(0.5f);
    EXPECT_EQ(puppet.CurrentClip(), "idle");
    Run(1);
    EXPECT_EQ(Notes(), "idled ");
}

TEST(PuppetRig, moves_by_name_are_placed_in_time)
{
    PuppetRig rig = PuppetRig::Parse(R"(
clip wave 2
    hand sway 10
    hand shake 5 at 0.5 for 0.25 times 2
    hand sprite 0:Kit[open] 1:Kit[closed]
)",
                                     "Hand");
    std::vector<PartPose> pose(1);
    // At 0.5 s sway is a quarter through its 2 s and at its full 10, while shake only begins and
    // adds nothing.
    PuppetRig::AddPose(*rig.Find("wave"), 0.5f, pose);
    EXPECT_NEAR(pose[0].rotation, 10, 1e-4);
    EXPECT_EQ(*pose[0].sprite, "Kit[open]");
    // The pose is not cleared in between: the 10 is left from the first call, and at 1 s sway
    // passes zero and shake is over. A sprite replaces the one before instead of adding up.
    PuppetRig::AddPose(*rig.Find("wave"), 1, pose);
    EXPECT_NEAR(pose[0].rotation, 10, 1e-4);
    EXPECT_EQ(*pose[0].sprite, "Kit[closed]");
    EXPECT_EQ(rig.Find("wave")->length, 2);
}

TEST(PuppetRig, a_wrong_word_is_named_with_its_line)
{
    // Part names are checked only when the text has a parts section: the second text has none, so
    // its complaint is about the word after "a".
    struct {
        const char* text;
        const char* message;
    } cases[] = {
        {"parts\n  a\nclip x\n  b turn 1", "Bad.txt:4: there is no part called \"b\""},
        {"clip x\n  a wobble", "Bad.txt:2: there is no move and nothing to move called \"wobble\""},
        {"clip x\n  a turn 0:1 1:abc", "Bad.txt:2: expected a number instead of \"abc\""},
        {"clip x\n  a sway", "Bad.txt:2: \"sway\" needs to know how long the clip is"},
        {"clip x\n  a", "Bad.txt:2: something is missing after \"a\""},
        {"clip x\n  a scale 1:1,2,3", "Bad.txt:2: \"1,2,3\" has too many or too few values"},
        {"parts\n  a Kit[a] ta 3", "Bad.txt:2: \"ta\" says nothing about a part"},
        {"clop x", "Bad.txt:1: expected parts, skin, clip, move or like instead of \"clop\""},
    };
    for (auto [text, message] : cases)
        try {
            PuppetRig::Parse(text, "Bad");
            ADD_FAILURE() << message;
        } catch (const std::exception& error) {
            EXPECT_STREQ(error.what(), message);
        }
}
