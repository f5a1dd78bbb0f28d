/*
 * Checks the helpers that tie scene objects to puppets and timelines: an intro that leads into a
 * loop, a group that fades with a part, an object that changes its parent during a clip and a
 * report when something enters or leaves the picture. Rig supplies the clips they share, and the
 * tests let time pass with Run and look at the state in between.
 */
#include "engine/motion/Timeline.h"
#include "game/framework/motion/ParentTrack.h"
#include "game/framework/motion/RigformAlphaFollower.h"
#include "game/framework/motion/RigformAutoChain.h"
#include "game/framework/motion/ZorvVisible.h"
#include "tests/FrameRunner.h"

namespace {

// The intro brings the hand from invisible to visible evenly in half a second, so its alpha tells
// how long it has been playing.
std::shared_ptr<const PuppetRig> Rig()
{
    return std::make_shared<PuppetRig>(PuppetRig::Parse(R"(
clip intro
    hand alpha  0:0 Linear 0.5:1
clip still 1
    hand alpha  1
clip wave 1
    hand sway 10
)",
                                                        "Hand"));
}

} // namespace

using RigformHelpers = FrameRunner;

TEST_F(RigformHelpers, an_intro_waits_in_real_time_and_leads_into_the_loop)
{
    SceneObject& hand = Add("hand");
    // The object stays inactive until the names, the delay and the rig are set, since the chain
    // starts when it is enabled.
    hand.SetActive(false);
    Puppet& puppet = hand.Add<Puppet>();
    RigformAutoChain& chain = hand.Add<RigformAutoChain>();
    chain.startAnimName = "intro";
    chain.loopAnimName = "wave";
    chain.startDelay = 0.5f;
    chain.replayOnEnable = false;
    puppet.SetRig(Rig());
    hand.SetActive(true);

    // The game stands still for 0.4 seconds while the delay of 0.5 goes on. With 0.3 more the
    // intro has run for about 0.2; a delay in game time would not be over yet.
    clock.SetScale(0);
    Run(0.4f);
    EXPECT_EQ(puppet.PartAlpha("hand"), 0);
    clock.SetScale(1);
    Run(0.3f);
    EXPECT_GT(puppet.PartAlpha("hand"), 0);
    EXPECT_EQ(puppet.CurrentClip(), "intro");
    Run(0.5f);
    EXPECT_EQ(puppet.CurrentClip(), "wave");
    hand.SetActive(false);
    hand.SetActive(true);
    EXPECT_EQ(puppet.CurrentClip(), "wave") << "only the first time";
}

TEST_F(RigformHelpers, a_group_fades_with_a_part)
{
    Puppet& puppet = Add("puppet").Add<Puppet>();
    puppet.SetRig(Rig());
    RigformAlphaFollower& follower = puppet.AddChild("label").Add<RigformAlphaFollower>();
    follower.slotName = "hand";
    puppet.SetClip("intro");
    // 0.2 of 0.5 seconds give an alpha of 0.4; the tolerance leaves room for the length of a
    // frame.
    Run(0.2f);
    EXPECT_NEAR(follower.Get<Group>()->Alpha(), 0.4f, 0.01f);

    RigformAlphaFollower& lost = puppet.AddChild("other").Add<RigformAlphaFollower>();
    // The rig has no such part, and the group then stays fully visible.
    lost.slotName = "foot";
    Frame();
    EXPECT_EQ(lost.Get<Group>()->Alpha(), 1);
}

TEST_F(RigformHelpers, an_object_changes_hands_along_a_timeline)
{
    SceneObject& stage = Add("stage");
    SceneObject& hand = stage.AddChild("hand");
    hand.SetPosition({50, 0});
    SceneObject& key = stage.AddChild("key");
    Timeline& timeline = stage.Add<Timeline>();
    timeline.SetClip(Rig(), "still");
    ParentTrack& track = stage.Add<ParentTrack>();
    track.bound = "key";
    SetParentClip clip;
    // The text gives start, end and the new parent. At 0.2 the clip has not begun; pocket does not
    // exist, so the second clip leaves the key with the hand.
    ASSERT_TRUE(clip.SetText("0.3 0.6 hand"));
    SetParentClip nowhere;
    ASSERT_TRUE(nowhere.SetText("0.7 0.9 pocket local"));
    track.SetClips({clip, nowhere});
    for (int round = 0; round < 2; ++round) {
        // The key is put back by hand for the second round, which shows that the clip works at
        // each playing.
        key.SetParent(&stage);
        timeline.Play();
        Run(0.2f);
        EXPECT_EQ(key.Parent(), &stage);
        Run(1);
        EXPECT_EQ(key.Parent(), &hand) << "each time the clip plays, and never below what is not there";
        // The hand is at 50, yet the key stays at 0 in the world: changing the parent does not
        // move it.
        EXPECT_EQ(key.WorldPosition().x, 0);
    }
}

TEST_F(RigformHelpers, coming_into_the_picture_is_told_once)
{
    SceneObject& cloud = Add("cloud");
    cloud.SetSize({0.2f, 0.2f});
    cloud.SetPosition({3, 0});
    std::string told;
    cloud.Add<ZorvVisible>().OnChangeVisibleCallback = [&](bool isVisible) { told += isVisible ? '+' : '-'; };
    // The cloud starts outside, and that alone is not reported; only coming in and going out are.
    Run(0.2f);
    EXPECT_EQ(told, "");
    cloud.SetPosition({0, 0});
    Run(0.3f);
    cloud.SetPosition({-3, 0});
    Run(0.3f);
    EXPECT_EQ(told, "+-");
}
