/*
 * Checks the frog that leaps from leaf to leaf, for an ad or for money, and pays what lies on each
 * leaf. Model tests call Leap or hand over a purchase with GiveBesides and compare coins. Menu
 * tests play the way through store or ad, often across midnight, when the menu closes although
 * something paid for or earned is still to be shown. The leaf reached is kept in
 * Frog().Data.CurFrogJumpActivityLevel, which some tests set directly.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/framework/Cheats.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class FrogJumpTest : public GameUnderTest {
protected:
    FrogJumpTest() { engine.clock.RunByHand(DateTime(2026, 5, 4, 9)); }
    static FrogJumpModel& Frog() { return FrogJumpModel::Instance(); }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
};

TEST_F(FrogJumpTest, leaps_once_for_an_ad_and_rests)
{
    const int before = Coins();
    EXPECT_EQ(Frog().Leap().num, 80);
    EXPECT_EQ(Coins(), before + 80);
    EXPECT_FALSE(Frog().IsRested());
    engine.clock.Advance(TimeSpan::Minutes(3));
    EXPECT_TRUE(Frog().IsRested());
}

TEST_F(FrogJumpTest, finds_all_that_is_left_for_money_whoever_waits_for_it)
{
    Frog().Leap();
    const int before = Coins();
    // Pays for all leaves after the first, which the leap above has taken. The sum is only checked
    // to be above 1000, so single prizes may change.
    PurchaseParts().GiveBesides("Frog_ad", "");
    EXPECT_FALSE(Frog().HasLeavesLeft());
    EXPECT_GT(Coins(), before + 1000);
    const int after = Coins();
    Frog().Leap();
    EXPECT_EQ(Coins(), after) << "there is no leaf beyond the last";
}

TEST_F(FrogJumpTest, is_seen_to_leap_over_all_leaves_that_were_bought)
{
    Cheats::Do("Level 41; Quiet");
    game.Start();
    Play("until MapTopPanelManager; open FrogJumpMenu; wait 6; tap Purchase_Btn; wait 1; tap BuyBtn; wait 3");
    EXPECT_FALSE(Frog().HasLeavesLeft());
    // A foreign purchase that arrives while the menu is open must not be taken for the frog's and
    // close it.
    GameManager::Purchase().OnPurchaseSuccess("Coins_1"); // something else, ordered earlier
    Wait(0.1f);
    EXPECT_TRUE(GameManager::UI().IsShown("FrogJumpMenu"));
    Play("back; gone FrogJumpMenu");
}

TEST_F(FrogJumpTest, no_longer_sells_leaves_that_were_paid_for_later)
{
    Cheats::Do("Level 41; Quiet");
    game.Start();
    // The payment stays pending, so at first the menu remains open and no leaves are given. They
    // come after the script has been away.
    Play("until MapTopPanelManager; open FrogJumpMenu; wait 6; store paysLater; tap Purchase_Btn; wait 1; tap BuyBtn; "
         "wait 2; tap Pending/OkBtn; wait 1");
    EXPECT_TRUE(GameManager::UI().IsShown("FrogJumpMenu"));
    Play("away; gone FrogJumpMenu");
    EXPECT_FALSE(Frog().HasLeavesLeft());
}

TEST_F(FrogJumpTest, shows_what_was_paid_for_though_midnight_has_closed_the_pond)
{
    // Twenty seconds before midnight: the purchase begins in time, and the menu closes while the
    // store's sheet is still open. The prizes then need a stage without the menu.
    engine.clock.RunByHand(DateTime(2026, 5, 4, 23, 59, 40));
    Cheats::Do("Level 41; Quiet");
    game.Start();
    Play("until MapTopPanelManager; open FrogJumpMenu; wait 6; tap Purchase_Btn; gone FrogJumpMenu; wait 10");
    Play("tap StorePurchaseSheet/BuyBtn");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

TEST_F(FrogJumpTest, shows_what_an_ad_has_brought_that_ran_over_midnight)
{
    engine.clock.RunByHand(DateTime(2026, 5, 4, 23, 50));
    Cheats::Do("Level 41; Quiet");
    game.Start();
    Play("until MapTopPanelManager; open FrogJumpMenu; wait 7; tap Ads_Btn; wait 5");
    // Midnight passes while the ad is on the screen, so the menu is gone once the ad closes.
    engine.clock.Advance(TimeSpan::Minutes(10));
    Play("tap AdScreen/Close_Btn; gone FrogJumpMenu");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

TEST_F(FrogJumpTest, shows_what_lies_on_the_last_leaf)
{
    Cheats::Do("Level 41; Quiet");
    game.Start();
    Play("until MapTopPanelManager");
    // One leaf before the end, so that the leap for the ad lands on the last one.
    Frog().Data.CurFrogJumpActivityLevel = FrogJumpModel::MaxFrogJumpLevel() - 1;
    Play("open FrogJumpMenu; wait 7; tap Ads_Btn; wait 5; tap AdScreen/Close_Btn; gone FrogJumpMenu");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

TEST_F(FrogJumpTest, gives_what_was_paid_for_though_it_has_leapt_on_meanwhile)
{
    Frog().Data.CurFrogJumpActivityLevel = FrogJumpModel::MaxFrogJumpLevel();
    const int before = Coins();
    // The order notes leaf 0 as its beginning. What is paid for counts from there, although the
    // frog is already at the end and has no leaves left.
    PurchaseParts().GiveBesides("Frog_ad", "FrogLeaves 0");
    EXPECT_GT(Coins(), before + 1000);
}

TEST_F(FrogJumpTest, an_ad_that_ends_after_midnight_brings_the_new_days_first_leaf)
{
    // Two leaves on the first day: without a new beginning the leap of the next day would reach
    // leaf 3 instead of 1.
    Frog().Leap();
    Frog().Leap();
    engine.clock.Advance(TimeSpan::Days(1));
    GameManager::PlayerData().NewDayEvent();
    Frog().Leap();
    EXPECT_EQ(Frog().CurFrogJumpLevel(), 1);
}

TEST_F(FrogJumpTest, begins_anew_also_when_the_pond_is_opened_just_after_midnight)
{
    Cheats::Do("Level 41; Quiet");
    game.Start();
    Play("until MapTopPanelManager; open FrogJumpMenu; wait 7; back; gone FrogJumpMenu");
    Frog().Data.CurFrogJumpActivityLevel = 12;
    // From 9:00 to 1:00 on the next day. The menu opens without a wait in between, so it may not
    // rely on the new day having been noticed.
    engine.clock.Advance(TimeSpan::Hours(16));
    Play("open FrogJumpMenu; until FrogJumpFirstPart");
}

TEST_F(FrogJumpTest, that_leapt_while_the_clock_was_ahead_is_rested_soon)
{
    const DateTime today = DateTime::Today();
    engine.clock.RunByHand(today.AddDays(100));
    Frog().Leap();
    // The leap now lies 100 days in the future. The frog must rest the usual three minutes from
    // now and not until that day comes.
    engine.clock.RunByHand(today);
    EXPECT_FALSE(Frog().IsRested());
    engine.clock.Advance(TimeSpan::Minutes(3));
    EXPECT_TRUE(Frog().IsRested());
}
