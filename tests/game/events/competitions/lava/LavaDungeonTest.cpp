/*
 * Takes a player across the stones of the lava event and checks when a run may start, what a win
 * or a fall leaves behind and how the prize is paid. StartRun begins a run, OnGameWin moves on by
 * a number of stones, OnGameFail ends it, and at the last stone the reward waits for TakeReward.
 * The state also follows the clock, which the tests move across midnights and past the end of a
 * run. The screen tests first prepare a run in the model and then drive the level, the menu and
 * the prize screen through scripts.
 */
#include "engine/platform/Window.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/lava/DTLavaDungeonScheduleData.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

// Wednesday stands three minutes before midnight, so that a rest of five minutes would run into
// the next day.
const DateTime Monday{2026, 5, 4, 18}, Wednesday{2026, 5, 6, 23, 57};

class LavaDungeonTest : public GameUnderTest {
protected:
    LavaDungeonTest()
    {
        engine.clock.RunByHand(Monday);
        GameManager::PlayerData().SetNowLevel(41);
    }
    static LavaDungeonModel& Lava() { return LavaDungeonModel::Now(); }
    static LavaDungeonState State() { return Lava().Data.activityState; }
    static void WinRun()
    {
        Lava().StartRun();
        // The argument is the number of stones to move on, so each round is one won level.
        for (int i = 0; i < LavaDungeonModel::LastStone; ++i)
            Lava().OnGameWin(1);
    }
};

TEST_F(LavaDungeonTest, who_wins_seven_levels_shares_once_and_is_welcome_again_on_the_next_day)
{
    WinRun();
    EXPECT_TRUE(Lava().IsRewardDue());
    EXPECT_FALSE(Lava().CheckActivityIsOpen()) << "one won run a day";
    EXPECT_GE(Lava().Data.curPeople, 9);
    EXPECT_LE(Lava().Data.curPeople, 18);

    engine.clock.RunByHand(Wednesday);
    EXPECT_TRUE(Lava().IsRewardDue()) << "it waits for the player";
    const int coins = GameManager::PlayerData().GetItemNum(TotalItemData::Coin);
    const int share = Lava().TakeReward();
    // The share depends on the crowd that is left, so only its lower limit is checked. The purse,
    // however, must grow by exactly what TakeReward returns.
    EXPECT_GE(share, 555);
    EXPECT_EQ(GameManager::PlayerData().GetItemNum(TotalItemData::Coin), coins + share);
    EXPECT_EQ(Lava().TakeReward(), 0);
    EXPECT_TRUE(Lava().CheckActivityIsOpen());
    EXPECT_EQ(State(), LavaDungeonState::Wait);
}

TEST_F(LavaDungeonTest, who_was_away_for_long_has_the_share_at_the_next_start)
{
    WinRun();
    engine.clock.RunByHand(Wednesday.AddDays(21));
    const int coins = GameManager::PlayerData().CoinNum();
    // Settles everything that a long absence leaves open, without starting the game. The unclaimed
    // share has to be among it.
    for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
        settle();
    EXPECT_GE(GameManager::PlayerData().CoinNum(), coins + 555);
    EXPECT_EQ(State(), LavaDungeonState::Wait) << "and may set out again";
}

TEST_F(LavaDungeonTest, a_lost_run_rests_for_five_minutes_but_not_beyond_midnight)
{
    // The rest ends after five minutes or at midnight, whichever comes first. Monday 18:00 gives
    // 18:05, while Wednesday 23:57 would give 00:02 and is cut to 00:00 on Thursday, when the
    // event is closed.
    struct {
        DateTime lost;
        DateTime restart;
        LavaDungeonState after;
    } const cases[] = {{Monday, Monday.AddMinutes(5), LavaDungeonState::Wait},
                       {Wednesday, {2026, 5, 7}, LavaDungeonState::Close},
                       {{2026, 5, 8, 23, 57}, {2026, 5, 9}, LavaDungeonState::Close}};
    for (const auto& each : cases) {
        engine.clock.RunByHand(each.lost);
        Lava().StartRun();
        Lava().OnGameWin(1);
        Lava().OnGameFail();
        EXPECT_EQ(Lava().Data.restartTime, each.restart);
        EXPECT_TRUE(Lava().IsStepDue()) << "the fall is still to be seen";
        engine.clock.RunByHand(each.restart);
        EXPECT_EQ(State(), each.after);
    }
}

TEST_F(LavaDungeonTest, who_falls_late_on_friday_is_not_told_that_it_was_won)
{
    engine.clock.RunByHand({2026, 5, 8, 23, 57});
    EXPECT_TRUE(Lava().IsInSight());
    Lava().StartRun();
    Lava().OnGameFail();
    // The rest would end on Saturday, when the event is closed, so no new start can follow this
    // fall and it has to go out of sight at once.
    EXPECT_FALSE(Lava().IsInSight());
}

TEST_F(LavaDungeonTest, a_clock_that_was_ahead_leaves_neither_a_run_nor_a_day_behind)
{
    engine.clock.RunByHand(Monday.AddDays(7));
    WinRun();
    Lava().TakeReward();
    engine.clock.RunByHand(Monday.AddDays(9));
    Lava().StartRun();
    EXPECT_TRUE(Lava().IsRunning());
    // Back on the true date, the run begun nine days ahead must not go on. When the day of the
    // early win comes again, it must be free too, although a run was already won and paid on it.
    engine.clock.RunByHand(Monday);
    EXPECT_TRUE(Lava().CanStart());
    engine.clock.RunByHand(Monday.AddDays(7));
    EXPECT_TRUE(Lava().CanStart());
}

TEST_F(LavaDungeonTest, a_fall_after_midnight_is_still_to_be_seen)
{
    Lava().StartRun();
    Lava().OnGameWin(1);
    // It is now 01:00 on Tuesday. The change of day must not wipe out the fall, and oldLevel still
    // has to name the stone it starts from.
    engine.clock.RunByHand(Monday.AddHours(7));
    Lava().OnGameFail();
    EXPECT_TRUE(Lava().IsStepDue());
    EXPECT_EQ(Lava().Data.oldLevel, 1);
}

TEST_F(LavaDungeonTest, who_tries_the_level_again_stays_on_the_stones)
{
    Lava().StartRun();
    LevelLoss::Record();
    EXPECT_TRUE(Lava().IsRunning());
    // Recording a loss leaves the run alone because the player may try again. Leaving the level
    // this way ends it.
    LevelExit::EndLavaDungeon();
    EXPECT_FALSE(Lava().IsRunning());
}

TEST_F(LavaDungeonTest, whoever_is_on_the_way_plays_above_the_lava)
{
    KeepMapQuiet();
    bool isAboveLava = false;
    // Subscribed before the game starts, so that no early event is missed. The |= keeps a hit when
    // events of other types follow.
    GameManager::Event().Subscribe(CommonEventArgs::EventId, [&isAboveLava](Object*, GameEventArgs& e) {
        isAboveLava |= static_cast<CommonEventArgs&>(e).Type == CommonEventType::LavaBG;
    });
    Lava().StartRun();
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap Level_Btn; until PlinketPanel");
    EXPECT_TRUE(isAboveLava);
}

TEST_F(LavaDungeonTest, a_level_that_was_given_up_is_not_seen_again_after_the_fall)
{
    Lava().StartRun();
    GameManager::UI().ShowUIForm("PlinketPanel");
    Play("until PlinketPanel; wait 2");
    LevelExit::EndLavaDungeon();
    Play("until LavaDungeonMenu; wait 0.5");
    EXPECT_FALSE(PlinketPanel::Current());
}

TEST_F(LavaDungeonTest, the_fall_keeps_its_music_also_when_the_level_was_given_up_at_once)
{
    Lava().StartRun();
    GameManager::UI().ShowUIForm("PlinketPanel");
    Play("until PlinketPanel; wait 2");
    // This ending has been under way for a second when the level is given up. The two then
    // overlap, and the first must not stop the music of the fall.
    PlinketPanel::Current()->GetPart<LevelEnding>().GameFailProcess(true);
    Wait(1);
    LevelExit::EndLavaDungeon();
    Play("until LavaDungeonMenu; wait 3");
    // An answer of 0 means here that the piece is already playing and did not have to be started.
    EXPECT_EQ(SoundExtension::PlayMusic("Lava_Bgm"), 0) << "it plays no more";
}

TEST_F(LavaDungeonTest, the_prize_leads_out_of_the_level)
{
    WinRun();
    bool isOut = false;
    LevelExit::ThroughLavaDungeon([&] { isOut = true; });
    Play("until LavaDungeonRewardSet; wait 2.5; tap LavaDungeonRewardSet/bgButton");
    EXPECT_TRUE(WaitUntil([&] { return isOut; }));
    EXPECT_FALSE(Lava().IsRewardDue());
}

TEST_F(LavaDungeonTest, nothing_else_opens_on_the_map_before_the_coins_are_home)
{
    LegacyRegistrar::SparesPopups = true;
    WinRun();
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    bool hasGoneOn = false;
    ArrivalStep::PlayNow(ProcessType::LavaDungeon);
    // Stands for whatever comes next on the map. It is registered while the lava step is under way
    // and must still be waiting half a second after the prize screen has gone.
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    Play("until LavaDungeonRewardSet; wait 2.5; tap bgButton; gone LavaDungeonRewardSet; wait 0.5");
    EXPECT_FALSE(hasGoneOn);
    EXPECT_TRUE(WaitUntil([&hasGoneOn] { return hasGoneOn; }));
}

TEST_F(LavaDungeonTest, a_step_of_a_damaged_save_can_be_seen)
{
    Lava().StartRun();
    Lava().OnGameWin(1);
    // Far beyond the last stone. The menu must still get as far as its playButton after such a
    // value was saved and read back.
    Lava().Data.oldLevel = 40;
    PlayerPrefsPro::SetModel(LavaDungeonModel::PrefName(), Lava().Data);
    Lava().Data = Lava().GetLocalModel();
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    Play("until LavaDungeonMenu; until playButton");
}

TEST_F(LavaDungeonTest, whoever_jumps_stays_in_sight)
{
    Lava().StartRun();
    Lava().OnGameWin(1);
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    Play("until LavaDungeonMenu");
    const UIForm& menu = *GameManager::UI().GetUIForm("LavaDungeonMenu");
    // The player is the eleventh child of the crowd. The test relies on that order, so a change in
    // how the icons are created has to keep it or adapt the index.
    const SceneObject& player = *menu.FindBelow("headIconArea")->Children()[10];
    // Looks twenty times within two seconds, because the jump could rise above the panel on its
    // way and still end in the right place.
    for (int i = 0; i < 20; ++i) {
        Wait(0.1f);
        EXPECT_LT(player.WorldPosition().y, menu.FindBelow("InfoPanel")->WorldPosition().y);
    }
}

TEST_F(LavaDungeonTest, the_crowd_stays_on_its_stone_below_a_notch_and_when_the_phone_is_folded)
{
    Lava().StartRun();
    Lava().OnGameWin(1);
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    Play("until playButton");
    const UIForm& menu = *GameManager::UI().GetUIForm("LavaDungeonMenu");
    const SceneObject& player = *menu.FindBelow("headIconArea")->Children()[10];
    // The stone and the crowd hang in different branches of the menu, so when the notch or the new
    // window size moves the stone, the crowd has to be moved after it.
    const SceneObject& place = *menu.FindBelow("Stone1")->FindBelow("Player");
    engine.device.facts.safeArea = {.top = 40};
    Wait(0.1f);
    EXPECT_NEAR(player.WorldPosition().y, place.WorldPosition().y, 0.01f);
    Window::Get().Resize(270, 640);
    Wait(0.1f);
    EXPECT_NEAR(player.WorldPosition().y, place.WorldPosition().y, 0.01f);
}

TEST_F(LavaDungeonTest, the_guide_lights_what_it_speaks_of)
{
    Lava().StartRun();
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    Play("until guideTip; wait 0.5");
    const SceneObject* guide = GameManager::UI().GetUIForm("LavaDungeonMenu")->FindBelow("guide");
    // Whatever is lit hangs below the guide for that time, so searching there tells what is lit. A
    // tap must give the crowd back before the next part is taken.
    EXPECT_TRUE(guide->FindBelow("headIconArea"));
    Play("tap guide; wait 0.5");
    EXPECT_TRUE(guide->FindBelow("InfoPanel"));
    EXPECT_FALSE(guide->FindBelow("headIconArea"));
    Play("tap guide; wait 0.5");
    EXPECT_FALSE(guide->FindBelow("InfoPanel"));
    const SceneObject& goal = *GameManager::UI().GetUIForm("LavaDungeonMenu")->FindBelow("Stone7");
    const Vec3 away = guide->FindBelow("guideTarget3")->WorldPosition() - goal.WorldPosition();
    EXPECT_LT(away.XY().Length(), 0.01f) << "with coins on it";
    Play("tap guide; until playButton");
}

TEST_F(LavaDungeonTest, a_guide_that_was_broken_off_leaves_the_crowd_in_sight)
{
    Lava().StartRun();
    Lava().Set(Lava().Data.isShowGuide, true);
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    // Breaks the guide off while the crowd hangs below it. A crowd that was not given back would
    // disappear together with the guide.
    Play("until guideTip; wait 0.5; open ObjectivePanel; wait 1");
    GameManager::UI().HideUIForm("ObjectivePanel");
    Play("until guideTip; wait 0.5; tap guide; wait 0.5; tap guide; wait 0.5; tap guide; until playButton");
    EXPECT_TRUE(GameManager::UI().GetUIForm("LavaDungeonMenu")->FindBelow("headIconArea")->IsActiveInTree());
}

TEST_F(LavaDungeonTest, a_run_lasts_a_day_and_other_levels_do_not_count)
{
    Lava().StartRun();
    Lava().OnGameWin(0);
    EXPECT_EQ(Lava().Data.curLevel, 0);
    engine.clock.RunByHand(Monday.AddHours(23));
    EXPECT_TRUE(Lava().IsRunning());
    EXPECT_TRUE(Lava().IsInSight());
    // A run lasts 24 hours from its start, here until Tuesday 18:00 and not until midnight. At
    // exactly 24 hours it is over.
    engine.clock.RunByHand(Monday.AddHours(24));
    EXPECT_EQ(State(), LavaDungeonState::Close);
    EXPECT_FALSE(Lava().IsInSight());
}

TEST_F(LavaDungeonTest, a_level_counts_that_was_begun_before_the_time_was_up)
{
    KeepMapQuiet();
    Lava().StartRun();
    // Five stones at once leave two to go: the level played below brings the sixth, and the one
    // after it would bring the seventh and the prize.
    Lava().OnGameWin(LavaDungeonModel::LastStone - 2);
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap Level_Btn; until PlinketPanel; wait 3");
    engine.clock.Advance(TimeSpan::Hours(24));
    Play("cheat Win; wait 1");
    EXPECT_EQ(Lava().Data.curLevel, LavaDungeonModel::LastStone - 1);
    Play("won");
    EXPECT_FALSE(Lava().IsRewardDue()) << "the next one was begun too late";
    EXPECT_FALSE(Lava().IsRunning());
}

TEST_F(LavaDungeonTest, nobody_sets_out_from_a_screen_that_was_left_open_until_the_time_was_up)
{
    Lava().StartRun();
    // Without the guide the menu comes straight to its playButton. Once the time is up it has to
    // close by itself, since the script taps nothing.
    Lava().Set(Lava().Data.isShowGuide, false);
    GameManager::UI().ShowUIForm("LavaDungeonMenu");
    Play("until LavaDungeonMenu; until playButton");
    engine.clock.Advance(TimeSpan::Hours(24));
    Play("gone LavaDungeonMenu");
}

TEST_F(LavaDungeonTest, a_calendar_may_name_its_days)
{
    DTLavaDungeonScheduleData calendar;
    // A row holds its own number, the id of the activity and its first and last second. The clock
    // stands at Monday 18:00:00, the first second of the second row, so the limits themselves must
    // count.
    calendar.LavaDungeonScheduleDatas = {{1, 20260501, "2026/05/01 00:00:00", "2026/05/04 17:59:59"},
                                         {2, 20260504, "2026/05/04 18:00:00", "2026/05/05 23:59:59"}};
    EXPECT_EQ(calendar.GetNowActiveActivityID(), 20260504);
    EXPECT_EQ(calendar.GetNowActiveActivityEndTime(), DateTime(2026, 5, 5, 23, 59, 59));
    EXPECT_EQ(calendar.GetActiveEndTimeByActivityID(20260501), DateTime(2026, 5, 4, 17, 59, 59));
    // 1 is the number of a row and not the id of an activity, and an unknown id answers
    // DateTime::Min.
    EXPECT_EQ(calendar.GetActiveEndTimeByActivityID(1), DateTime::Min);
}

} // namespace
