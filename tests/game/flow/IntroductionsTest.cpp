/*
 * Checks which event may be introduced when a player passes several opening levels at once. The
 * fixture sets the clock, registers two steps with the levels they open at, and reports a row of
 * arrivals. The tests then move the level, the day or the remote settings and ask IsTurnOf and
 * IsNew. Introductions is a single shared instance, so each answer depends on the calls made
 * before it.
 */
#include "game/flow/Introductions.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/RemoteConfig.h"
#include "tests/GameUnderTest.h"

namespace {

using enum ProcessType;

class IntroductionsTest : public GameUnderTest {
protected:
    IntroductionsTest()
    {
        engine.clock.RunByHand({2026, 5, 4, 19});
        // Both steps open between the last two arrivals: 21 and 25 lie above 20 and not above 28.
        // So they come due together and have to be spread out.
        for (int level : {4, 12, 20, 28})
            Events().Arrive(level);
    }
    static Introductions& Events() { return Introductions::Instance(); }
    static Registration Open(ProcessType event, int level)
    {
        return ArrivalStep::All.Add(static_cast<int>(event), ToText(event), {.introducedAt = level});
    }

    // Member initializers run before the constructor's body, so both steps are known when the
    // arrivals are reported. The step for 25 is added before the one for 21, so the order of
    // adding cannot be what puts the merge first.
    const Registration league = Open(PersonRankStart, 25), merge = Open(ShowMergeStartProcess, 21);
};

TEST_F(IntroductionsTest, come_apart_in_the_order_of_the_levels)
{
    EXPECT_FALSE(Events().IsTurnOf(PersonRankStart));
    EXPECT_TRUE(Events().IsTurnOf(ShowMergeStartProcess));
    // Meeting the first event is not enough to free the second. That takes a higher level, here 33
    // after 28, or another day.
    Events().Meet("ShowMergeStartProcess");
    EXPECT_TRUE(Events().IsTurnOf(ShowMergeStartProcess)) << "known by now, it may come again";
    EXPECT_FALSE(Events().IsTurnOf(PersonRankStart));
    EXPECT_TRUE(Events().IsTurnOf(ShowRate)) << "is no event";
    Events().Arrive(33);
    EXPECT_TRUE(Events().IsTurnOf(PersonRankStart)) << "some levels later";
    Events().Arrive(28);
    engine.clock.RunByHand({2026, 5, 5, 8});
    EXPECT_TRUE(Events().IsTurnOf(PersonRankStart)) << "or the next day";
}

TEST_F(IntroductionsTest, are_nothing_for_who_has_come_far_on_another_phone)
{
    const Registration toCome = Open(ShowPkGameStart, 301);
    // From 28 to 300 is one leap of 272 levels, after which neither open step holds the other
    // back. Only the step for 301 still lies ahead.
    Events().Arrive(300);
    EXPECT_TRUE(Events().IsTurnOf(PersonRankStart));
    EXPECT_TRUE(Events().IsTurnOf(ShowMergeStartProcess));
    EXPECT_TRUE(Events().IsNew(ShowPkGameStart)) << "opens later";
}

using CalendarIntroduction = GameUnderTest;
TEST_F(CalendarIntroduction, keeps_nobody_back_while_it_cannot_come)
{
    engine.clock.RunByHand({2026, 5, 8, 20}); // the robot's weekend
    for (int level : {60, 70, 80, 90, 100})
        Introductions::Instance().Arrive(level);
    GameManager::PlayerData().SetNowLevel(101);
    EXPECT_FALSE(Introductions::Instance().IsTurnOf(ShowCleanerBotStart));
    Play("offline");
    EXPECT_TRUE(Introductions::Instance().IsTurnOf(ShowCleanerBotStart));
    const Registration remote =
        RemoteConfig::Bool.Answer([](const std::string& key, bool usual) { return usual && key != "Is_Need_Network"; });
    EXPECT_FALSE(Introductions::Instance().IsTurnOf(ShowCleanerBotStart)) << "the calendar comes offline, too";
}

using MergeIntroduction = GameUnderTest;
TEST_F(MergeIntroduction, waits_for_the_level_that_was_set_from_afar)
{
    const Registration remote = RemoteConfig::Long.Answer(
        [](const std::string& key, long usual) { return key == "Merge_Open_Level" ? 30 : usual; });
    // With the opening level at 30, level 25 is still short of it and 40 is past it. The first
    // pair is spelled out because the element type is deduced from it.
    for (const auto& [level, isNew] : {std::pair(25, true), {40, false}}) {
        Introductions::Instance().Arrive(level); // on another phone
        EXPECT_EQ(Introductions::Instance().IsNew(ShowMergeStartProcess), isNew) << level;
    }
}

} // namespace
