/*
 * Checks the calendar challenge through its model and through the real menus, with the clock set
 * by hand. Model tests take a day through StartCalendarChallenge, GetRandomLevel and then a win or
 * a loss, and read the outcome from the model and the player's coins. Menu tests start the game,
 * send a script to Play that goes to the map and opens CalendarChallengeMenu, and then tap. Both
 * kinds share the one model instance and the clock, so a script and a direct call see the same
 * days.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/tools/Belongings.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

namespace {

// Today is 2 March 2026 unless a test moves the clock. Only two days of March have come by then,
// so the tests soon reach back into February.
class CalendarChallengeTest : public GameUnderTest {
protected:
    CalendarChallengeTest() { engine.clock.RunByHand(DateTime(2026, 3, 2, 9)); }
    static CalendarChallengeModel& Calendar() { return CalendarChallengeModel::Instance(); }
    // Wins a day without a screen. The order matters: the day is started, its level is dealt, and
    // only then is the win reported.
    static void Win(DateTime day)
    {
        Calendar().StartCalendarChallenge(day, CalendarChallengeModel::ForCoins);
        Calendar().GetRandomLevel();
        Calendar().CalendarChallengeWin();
    }
};

TEST_F(CalendarChallengeTest, a_lost_day_keeps_its_puzzle_and_levels_come_easy_hard_hard)
{
    const auto deal = [](DateTime day) {
        Calendar().StartCalendarChallenge(day, CalendarChallengeModel::Free);
        return Calendar().GetRandomLevel();
    };
    const int first = deal({2026, 3, 2});
    EXPECT_FALSE(Calendar().WasLostBefore());
    // The payment holds from the start until the loss below takes it away, so a puzzle that was
    // merely interrupted is not paid for twice.
    EXPECT_TRUE(Calendar().IsPaidFor({2026, 3, 2})) << "also after a phone that shut down";
    Calendar().CalendarChallengeFail();
    EXPECT_FALSE(Calendar().IsPaidFor({2026, 3, 2}));
    // Losing ends the payment but keeps the level: dealing 2 March again must give the same
    // number.
    EXPECT_EQ(deal({2026, 3, 2}), first);
    EXPECT_TRUE(Calendar().WasLostBefore());
    // A set drops duplicates, so a size of 4 means that the four days got four different levels. 2
    // March takes part through first.
    EXPECT_EQ((std::set{first, deal({2026, 3, 1}), deal({2026, 2, 28}), deal({2026, 2, 27})}).size(), 4);
    // The fourth new level begins another round of easy, hard, hard, so the count is back at 1. If
    // the second deal of 2 March had counted too, it would be 2.
    EXPECT_EQ(Calendar().Data.RandomCount, 1);
}

TEST_F(CalendarChallengeTest, chests_belong_to_the_month_of_the_day_that_was_won)
{
    // Twenty wins in February while the clock says March. No chest is due yet; the win of 25
    // February is the 21st and makes chest 2 due.
    for (int day = 1; day <= 20; ++day)
        Win({2026, 2, day});
    EXPECT_FALSE(Calendar().DueChest());
    const int before = GameManager::PlayerData().CoinNum();
    Win({2026, 2, 25});
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), before + 30) << "whatever is shown of it";
    ASSERT_EQ(Calendar().DueChest(), 2);
    // Everything owned is compared as a whole, so the test holds whatever the chest contains.
    const Belongings owned = Belongings::OfPlayer();
    EXPECT_FALSE(Calendar().OpenChest(2).empty());
    EXPECT_NE(Belongings::OfPlayer(), owned);
    EXPECT_EQ(Calendar().Data.MonthlyChestStatus.at("2026-02"), 1);
    EXPECT_FALSE(Calendar().DueChest()) << "it is paid once";
}

TEST_F(CalendarChallengeTest, the_latest_open_day_is_offered_until_two_months_are_solved)
{
    EXPECT_EQ(Calendar().GetNearestUncompletedLevel(), DateTime(2026, 3, 2));
    // Closes 1 and 2 March, so the offer goes back over the month's edge to 28 February.
    Calendar().FinishAllSince({2026, 3, 1});
    EXPECT_EQ(Calendar().GetNearestUncompletedLevel(), DateTime(2026, 2, 28));
    Calendar().FinishAllSince(CalendarChallengeModel::LastDay());
    EXPECT_FALSE(Calendar().GetNearestUncompletedLevel());
}

TEST_F(CalendarChallengeTest, each_day_has_a_free_start_of_its_own_in_every_time_zone)
{
    // Eight hours behind universal time, 20:00 on 2 March is 04:00 on the 3rd and 08:00 on the 3rd
    // is 16:00 on the 3rd. Counting days by universal time would refuse the second free start.
    engine.clock.SetZone(TimeSpan::Hours(-8));
    for (const int hour : {20, 24 + 8}) { // an evening and the next morning, which are one day by universal time
        engine.clock.RunByHand(DateTime(2026, 3, 2).AddHours(hour));
        EXPECT_TRUE(Calendar().IsTodayFree());
        Calendar().StartCalendarChallenge(DateTime::Today(), CalendarChallengeModel::Free);
        Calendar().GetRandomLevel();
        // The puzzle is lost on purpose: the free start is used up by playing, not by winning.
        Calendar().CalendarChallengeFail();
        EXPECT_FALSE(Calendar().IsTodayFree());
    }
}

TEST_F(CalendarChallengeTest, what_was_free_until_midnight_is_not_paid_for_unseen)
{
    engine.clock.RunByHand(DateTime(2026, 3, 2, 23, 59));
    game.Start();
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager; open CalendarChallengeMenu; wait 1");
    // From 23:59 to 00:01, while the open menu still shows the free start of the day before.
    engine.clock.Advance(TimeSpan::Minutes(2));
    // This tap answers an offer that has just lapsed, so it may only bring the button up to date.
    // The next tap is the one that leads to the ad.
    Play("tap playBtn; wait 0.5");
    EXPECT_FALSE(Calendar().IsPlayingCalendarChallenge());
    Play("tap playBtn; until AdScreen"); // now the button says so
}

TEST_F(CalendarChallengeTest, a_tap_for_the_next_level_pays_for_no_puzzle_when_the_calendar_has_just_come_up)
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    // Enough coins for a start, so that a balance that stays the same cannot come from an empty
    // purse.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 100);
    // Uses up today's free start, so that the next attempt has its price.
    Calendar().StartCalendarChallenge({2026, 3, 2}, CalendarChallengeModel::Free);
    Calendar().GetRandomLevel();
    Calendar().CalendarChallengeFail();
    const int before = player.CoinNum();
    GameManager::UI().ShowUIForm("CalendarChallengeMenu", nullptr, nullptr, true);
    Play("offline; until CalendarChallengeMenu; tap playBtn; wait 0.4");
    EXPECT_EQ(player.CoinNum(), before);
    // A little later the same tap does cost coins, which shows that the first was ignored for
    // coming too early and not because the button was dead.
    Play("wait 0.3; tap playBtn; wait 0.4");
    EXPECT_LT(player.CoinNum(), before);
}

TEST_F(CalendarChallengeTest, a_tap_for_an_ad_that_has_just_gone_costs_no_coins)
{
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 100);
    game.Start();
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager");
    Calendar().Data.FinishDays["2026-03-02"] = 1; // no other is free
    const int before = GameManager::PlayerData().CoinNum();
    // The connection goes 0.1 seconds before the tap, so the player still meant the ad. Only the
    // tap in the next script, about a second later, pays the 30 coins.
    Play("open CalendarChallengeMenu; wait 1; offline; wait 0.1; tap playBtn; wait 0.4");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), before);
    Play("wait 0.6; tap playBtn; wait 0.4");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), before - 30);
}

TEST_F(CalendarChallengeTest, leaving_a_puzzle_costs_no_streak_of_levels)
{
    LevelModel::Instance().Data.ContinuousWinCount = 4;
    game.Start();
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager; open CalendarChallengeMenu; wait 1; tap playBtn; "
         "until PlinketPanel; wait 2; tap Setting_Btn; wait 0.5; tap Quit_Btn; until MapTopPanelManager");
    EXPECT_EQ(LevelModel::Instance().Data.ContinuousWinCount, 4);
}

TEST_F(CalendarChallengeTest, the_back_key_ends_the_way_to_last_month)
{
    game.Start();
    // The script itself is the check. The back key must close the menu in the middle of the guide,
    // and after that the month buttons and the close button must still work.
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager; cheat CalendarMonth; open CalendarChallengeMenu; "
         "until calendarSwitchMonthGuide; back; gone CalendarChallengeMenu; "
         "open CalendarChallengeMenu; wait 1; tap nextBtn; wait 0.2; tap prevBtn; wait 0.2; tap closeBtn; gone "
         "CalendarChallengeMenu");
}

TEST_F(CalendarChallengeTest, a_calendar_that_stays_open_overnight_has_the_new_day)
{
    engine.clock.RunByHand(DateTime(2026, 3, 31, 22));
    game.Start();
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager; open CalendarChallengeMenu; wait 1");
    // From 22:00 on 31 March to 08:00 on 1 April, so the month changes along with the day.
    engine.clock.Advance(TimeSpan::Hours(10));
    Play("wait 7; tap playBtn; wait 0.5");
    EXPECT_TRUE(Calendar().IsPaidFor({2026, 4, 1}));
}

TEST_F(CalendarChallengeTest, a_won_day_blooms_before_any_invitation)
{
    GameManager::PlayerData().SetNowLevel(CalendarChallengeModel::UnlockLevel);
    // Keeps those popups away while the day is played. They are let in again just before the
    // return to the calendar, so that they compete with the bloom.
    LegacyRegistrar::SparesPopups = true;
    const int stars = GameManager::PlayerData().StarNum();
    game.Start();
    Play("until MapTopPanelManager; open CalendarChallengeMenu; wait 1; tap playBtn; until PlinketPanel; wait 2; "
         "cheat Win; until CalendarChallengeWin; wait 1");
    EXPECT_EQ(GameManager::PlayerData().StarNum(), stars) << "those are for levels";
    LegacyRegistrar::SparesPopups = false;
    Play("back; until CalendarChallengeMenu");
    EXPECT_TRUE(WaitUntil([] { return !Calendar().NeedToShowAnim(); }));
}

TEST_F(CalendarChallengeTest, a_screen_that_comes_over_the_win_or_its_bloom_leaves_a_way_on)
{
    game.Start();
    // Stops 0.2 seconds after the claim, so that the cover below falls into the middle of the
    // win's own course.
    Play("cheat Level 68; cheat Quiet; until MapTopPanelManager; open CalendarChallengeMenu; wait 1; tap playBtn; "
         "until PlinketPanel; wait 2; cheat Win; until CalendarChallengeWin; wait 1; tap claimBtn; wait 0.2");
    // Lays another panel over the screen for a second, then gives what is below a second to
    // recover.
    const auto cover = [this] {
        GameManager::UI().ShowUIForm("ObjectivePanel");
        Play("wait 1");
        GameManager::UI().HideUIForm("ObjectivePanel");
        Play("wait 1");
    };
    cover();
    // The win must still take a tap and lead to the map. Half a second after the calendar opens,
    // its bloom is covered in the same way.
    Play("tap CalendarChallengeWin; until MapTopPanelManager; wait 2; open CalendarChallengeMenu; wait 0.5");
    cover();
    EXPECT_TRUE(WaitUntil([] { return !Calendar().NeedToShowAnim(); }));
    Play("wait 0.5; tap closeBtn; gone CalendarChallengeMenu");
}

} // namespace
