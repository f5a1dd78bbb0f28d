/*
 * Drives the shared balloon race model through wins, losses, clock jumps and reloads, and checks
 * when a race opens, pays its chest and gives way to the next. The fixture has a race open with
 * its first stage ranked before a test body runs. Restarts are imitated by writing the prefs and
 * putting GetLocalModel() back into Data. A few tests start the whole game and steer it with Play
 * scripts, to see that menus and the process queue wait for the race.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/balloon/BalloonRiseActivityManager.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/tools/Belongings.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <regex>
#include <set>

namespace {

// Six hours before midnight: one hour later is still 4 May, seven hours later is 01:00 on 5 May.
const DateTime Evening{2026, 5, 4, 18};

class BalloonRaceTest : public GameUnderTest {
protected:
    // The order counts: the race opens at DateTime::Now(), so the clock and the level must be set
    // first, and a stage needs an open race.
    BalloonRaceTest()
    {
        engine.clock.RunByHand(Evening);
        GameManager::PlayerData().SetNowLevel(41);
        Race().TryOpenFromActivityTrigger(DateTime::Now());
        Race().InitStage();
        Race().RankNow();
    }
    static BalloonRiseModel& Race() { return BalloonRiseModel::Now(); }
};

TEST_F(BalloonRaceTest, three_wins_in_a_row_bring_the_chest_once_and_the_next_stage)
{
    // This win must be wiped out by the loss. If it still counted, the loop would reach three
    // after its second win, and HasWon() would already be true at the start of the third pass.
    Race().GameWin();
    Race().GameLose();
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(Race().HasWon());
        Race().GameWin();
    }
    EXPECT_TRUE(Race().HasWon());
    // Settle() hands the chest out and uses it up, so a second call comes back empty. Only then
    // does InitStage() go on to stage 2.
    EXPECT_FALSE(Race().Settle().empty());
    EXPECT_TRUE(Race().Settle().empty());
    Race().InitStage();
    EXPECT_EQ(Race().Data.stage, 2);
}

TEST_F(BalloonRaceTest, a_chest_waits_for_the_player_and_a_wrong_clock_keeps_no_race_away)
{
    for (int i = 0; i < 3; ++i)
        Race().GameWin();
    // A loss after the third win must not take the finished stage away.
    Race().GameLose(); // the level after it
    engine.clock.RunByHand(Evening.AddDays(1));
    EXPECT_TRUE(Race().CheckIsOpen());
    EXPECT_FALSE(Race().Settle().empty());
    EXPECT_FALSE(Race().CheckIsOpen());

    EXPECT_TRUE(Race().TryOpenFromActivityTrigger(DateTime::Now()));
    // With the clock thirty days back, the race just opened lies in the future. It counts as
    // closed and must not block a new one.
    engine.clock.RunByHand(Evening.AddDays(-30));
    EXPECT_FALSE(Race().CheckIsOpen());
    EXPECT_TRUE(Race().TryOpenFromActivityTrigger(DateTime::Now()));
}

TEST_F(BalloonRaceTest, a_chest_that_was_left_is_paid_when_the_next_race_begins)
{
    for (int i = 0; i < 3; ++i)
        Race().GameWin();
    engine.clock.RunByHand(Evening.AddDays(1));
    // The snapshot is taken before the opening, because that call itself pays the chest nobody
    // settled.
    const Belongings before = Belongings::OfPlayer();
    EXPECT_TRUE(Race().TryOpenFromActivityTrigger(DateTime::Now()));
    EXPECT_NE(Belongings::OfPlayer(), before);
}

TEST_F(BalloonRaceTest, comes_once_a_day_also_after_a_flight_to_the_west)
{
    // Saved before the zone changes and read after it, so the stored times are interpreted in
    // another zone than they were written in.
    PlayerPrefsPro::SaveImmediate();
    engine.clock.SetZone(TimeSpan::Hours(-12));
    Race().Data = Race().GetLocalModel();
    engine.clock.RunByHand(Evening.AddHours(1));
    EXPECT_FALSE(Race().TryOpenFromActivityTrigger(DateTime::Now()));
    engine.clock.RunByHand(Evening.AddHours(7));
    EXPECT_TRUE(Race().TryOpenFromActivityTrigger(DateTime::Now()));
}

TEST_F(BalloonRaceTest, goes_on_with_the_same_racers_after_a_restart)
{
    // A copy, not a reference: Data is replaced below, and a reference into its old list would
    // dangle.
    const BalloonRiseRobotPlayer before = Race().Data.robotPlayerDatas.front();
    PlayerPrefsPro::SaveImmediate();
    Race().Data = Race().GetLocalModel();
    ASSERT_FALSE(Race().Data.robotPlayerDatas.empty());
    const BalloonRiseRobotPlayer& after = Race().Data.robotPlayerDatas.front();
    EXPECT_EQ(after.Name, before.Name);
    EXPECT_EQ(after.RobotGrade, before.RobotGrade);
    EXPECT_EQ(after.SaveTime, before.SaveTime);
}

TEST_F(BalloonRaceTest, goes_on_after_an_update_of_a_game_that_saved_nothing_of_the_racers)
{
    PlayerPrefsPro::SaveImmediate();
    const std::string key = BalloonRiseModel::PrefName();
    // The match ends at the first closing bracket, so it covers the whole list only while no racer
    // holds an array of its own.
    const std::regex racers(R"("robotPlayerDatas":\[[^\]]*\])");
    const std::string old = R"("robotPlayerDatas":[null,null,null,null])";
    PlayerPrefsPro::SetString(key, std::regex_replace(PlayerPrefsPro::GetString(key), racers, old));
    Race().Data = Race().GetLocalModel();
    BalloonRiseActivityManager::UpdateRobotScore();
    EXPECT_TRUE(Race().IsStageRunning());
    // Four nulls were read, and still five take part: the robots are filled in again beside the
    // player.
    EXPECT_EQ(Race().BalloonRisePlayerDatas().size(), 5u);
}

TEST_F(BalloonRaceTest, no_two_have_the_same_face)
{
    std::set<int> faces;
    // A set drops duplicates, so two equal avatars would leave four.
    for (const BalloonRisePlayerBase* racer : Race().BalloonRisePlayerDatas())
        faces.insert(racer->Avatar);
    EXPECT_EQ(faces.size(), 5u);
}

TEST_F(BalloonRaceTest, opens_by_itself_on_days_that_are_set_by_hand)
{
    AddContent("data/DTBalloonRiseScheduleData.json", R"({"BalloonRiseSchedules": [{"ID": 1, "ActivityID": 1,
        "StartTime": "2026/05/05 00:00:00", "EndTime": "2026/05/06 23:59:59"}]})");
    // Evening plus one and two days is 18:00 on 5 and 6 May, inside the schedule; plus three is 7
    // May, past its end. NewDayEvent() follows the clock, so the schedule is looked at for the new
    // day.
    for (const auto& [days, isOpen] : {std::pair(1, true), {2, true}, {3, false}}) {
        engine.clock.RunByHand(Evening.AddDays(days));
        GameManager::PlayerData().NewDayEvent();
        EXPECT_EQ(Race().CheckIsOpen(), isOpen) << days;
    }
}

TEST_F(BalloonRaceTest, nobody_leaves_while_balloons_rise)
{
    LegacyRegistrar::SparesPopups = true;
    Race().GameWin();
    game.Start();
    // The first back comes 0.2 seconds after the opening and must be ignored; the same key closes
    // the menu once the balloons are up.
    Play("until MapTopPanelManager; wait 2; open BalloonRiseMainMenu; wait 0.2; back; wait 1");
    EXPECT_TRUE(GameManager::UI().IsShown("BalloonRiseMainMenu"));
    Play("back; gone BalloonRiseMainMenu");
}

TEST_F(BalloonRaceTest, nothing_else_opens_on_the_map_before_the_chest_is_home)
{
    LegacyRegistrar::SparesPopups = true;
    for (int i = 0; i < 3; ++i)
        Race().GameWin();
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    bool hasGoneOn = false;
    ArrivalStep::PlayNow(ProcessType::ShowBalloonRiseRewardProcess);
    // Queued behind the reward process, so the flag turns true only when that one has finished.
    // Closing the menu is not enough; the reward shown after it must be tapped away too.
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    Play("until BalloonRiseMainMenu; wait 3; tap playButton; gone BalloonRiseMainMenu; wait 3");
    EXPECT_FALSE(hasGoneOn);
    Play("tap blackBg");
    EXPECT_TRUE(WaitUntil([&hasGoneOn] { return hasGoneOn; }));
}

// They race on while the game is closed; of those who arrive, one is first, and the player gets no chest.
TEST_F(BalloonRaceTest, robots_catch_up_and_one_of_them_wins)
{
    // The robots are all at the goal at once, yet the update may give a visible Score of 3 to just
    // one of them.
    for (BalloonRiseRobotPlayer& robot : Race().Data.robotPlayerDatas)
        robot.RealScore = 3;
    BalloonRiseActivityManager::UpdateRobotScore();
    EXPECT_EQ(std::ranges::count(Race().Data.robotPlayerDatas, 3, &BalloonRiseRobotPlayer::Score), 1);
    engine.clock.RunByHand(Evening.AddMinutes(20));
    EXPECT_TRUE(Race().IsStageOver());
    EXPECT_TRUE(Race().Settle().empty());
    EXPECT_FALSE(Race().IsStageRunning());
    EXPECT_EQ(Race().NextStage(), 1);
}

} // namespace
