/*
 * Follows a season pass from fuel won in levels through prizes at each stop to the closing of the
 * season, with most of the care given to tickets that arrive late and clocks that were wrong. The
 * fixture puts the clock into the first season and gives the shared TilePassModel the matching end
 * time; a season is identified by that end. Tests move the clock, then call CloseSeason() and
 * BeginSeason() in the order in which the game would meet them, and compare coins, ticket flags
 * and unclaimed prizes. Later tests drive the menus by script and check what they offer, pay and
 * leave behind.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassSkinStrings.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "services/store/LocalStore.h"
#include "tests/GameUnderTest.h"

namespace {

using namespace ActivityScheduleHelper;

// Two days into the season and not at its very start.
const DateTime FirstSeason = TilePassScheduleAnchorLocal.AddDays(2);

int Coins()
{
    return GameManager::PlayerData().CoinNum();
}

// Adds up the coins alone; other prizes in the list count for nothing, so a list without coins
// gives 0.
int CoinsIn(const std::vector<ItemData>& rewards)
{
    int coins = 0;
    for (const ItemData& reward : rewards)
        coins += reward.type == TotalItemData::Coin ? reward.num : 0;
    return coins;
}

// Stops at 0, 3, 6, 9 … cans of fuel.
class TilePassTest : public GameUnderTest {
protected:
    TilePassTest()
    {
        engine.clock.RunByHand(FirstSeason);
        // Derived from the same day as the clock, so that the model and the clock agree on which
        // season is on.
        pass.SetEndTime(GetTilePassNowActivePeriodEndTime(FirstSeason));
    }

    TilePassModel& pass = TilePassModel::Instance();
};

} // namespace

TEST_F(TilePassTest, fuel_leads_from_stop_to_stop)
{
    struct Case {
        int fuel;
        int reached;
        int waiting;
        int waitingWithTicket;
    };
    // The stop at 0 is reached without any fuel, so 5 cans make two stops (0 and 3) and 6 make
    // three. With a ticket each stop holds two prizes, hence 2, 4 and 6. A total of -1 stands
    // before the first stop.
    for (const Case& each : {Case{-1, 0, 0, 0}, Case{0, 1, 1, 2}, Case{5, 2, 2, 4}, Case{6, 3, 3, 6}}) {
        pass.SetTotalTargetNum(each.fuel);
        EXPECT_EQ(pass.ReachedRows(), each.reached) << each.fuel;
        // Has to be taken back in each pass, as the pass before left the ticket on.
        pass.SetIsVIP(false);
        EXPECT_EQ(pass.CheckUnclaimedRewards(), each.waiting) << each.fuel;
        pass.SetIsVIP(true);
        EXPECT_EQ(pass.CheckUnclaimedRewards(), each.waitingWithTicket) << each.fuel;
    }
    // The loop ends with 6 cans and a ticket. Row 2 is the stop at 6 and can be taken, row 3 is
    // the one at 9 and cannot.
    EXPECT_FALSE(pass.TakeReward(2, PassTrack::VIP).empty());
    EXPECT_TRUE(pass.TakeReward(2, PassTrack::VIP).empty()) << "once";
    EXPECT_TRUE(pass.TakeReward(3, PassTrack::Free).empty()) << "not there yet";
}

TEST_F(TilePassTest, a_won_level_brings_fuel_until_the_season_or_the_way_ends)
{
    GameManager::PlayerData().SetNowLevel(31);
    EXPECT_EQ(pass.GetOilDrumNum(), 0);
    // Fuel starts with level 32; at 31 there is none yet.
    GameManager::PlayerData().SetNowLevel(32);
    const int fuel = pass.GetOilDrumNum();
    EXPECT_GT(fuel, 0);
    pass.RecordLevelCollectTargetNumByWin();
    pass.SetIsSuperVIP(true);
    EXPECT_EQ(pass.GetOilDrumNum(), 2 * fuel);
    // The second win is worth double and adds to the first: fuel + 2 * fuel = 3 * fuel.
    pass.RecordLevelCollectTargetNumByWin();
    EXPECT_EQ(pass.LevelCollectTargetNum(), 3 * fuel) << "the first has not flown yet";
    // Moves the fuel of the levels into the total, which is what the stops are measured by.
    pass.CollectFuel();
    EXPECT_EQ(pass.TotalTargetNum(), 3 * fuel);
    pass.SetTotalTargetNum(100000);
    EXPECT_EQ(pass.GetOilDrumNum(), 0);
    // Back to the start of the way, so that the 0 below can only come from the end of the season.
    pass.SetTotalTargetNum(0);
    engine.clock.RunByHand(FirstSeason.AddDays(TilePassPeriodDays));
    EXPECT_EQ(pass.GetOilDrumNum(), 0);
}

TEST_F(TilePassTest, the_last_evening_sells_the_whole_golden_side_of_its_season)
{
    const int season = pass.GetCurPeriodsIdByEndDateTime();
    EXPECT_GT(CoinsIn(pass.TakeWholeVIPTrack(season)), 1000);
    pass.SetIsVIP(true);
    // Although a ticket is set, only the free prize of the stop at 0 is left: the golden one went
    // with the whole track.
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 1) << "what is for everybody";

    pass.ResetData();
    pass.SetEndTime(GetTilePassNowActivePeriodEndTime(FirstSeason.AddDays(TilePassPeriodDays)));
    pass.SetIsVIP(true);
    // The id names the season before, so its prizes are handed out while both prizes of the new
    // season's first stop stay where they are.
    EXPECT_GT(CoinsIn(pass.TakeWholeVIPTrack(season)), 1000) << "it was delivered late";
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 2) << "the new season's prizes are still there";
}

TEST_F(TilePassTest, a_ticket_is_for_the_season_in_which_it_was_ordered)
{
    // Read before the reset, while the model still stands in the season the ticket was ordered
    // for.
    const std::string season = std::to_string(pass.GetCurPeriodsIdByEndDateTime());
    pass.ResetData();
    for (const std::string order : {"TilePassLastChance ", "TilePassTicket "}) {
        const int before = Coins();
        // The order carries the name of the offer and the season's id, parted by a space. As that
        // season is no longer on, the ticket is paid out in prizes and must not open the pass or
        // add fuel.
        PurchaseParts().GiveBesides("Super_VIP", order + season); // the store was slow
        EXPECT_GT(Coins(), before + 2000) << order;
        EXPECT_FALSE(pass.IsVIP()) << order;
        EXPECT_EQ(pass.TotalTargetNum(), 0) << order;
    }
    // An order without a season cannot be matched to a past one, so the ticket counts for the
    // present.
    PurchaseParts().GiveBesides("Super_VIP", "");
    EXPECT_TRUE(pass.IsSuperVIP()) << "nobody knows for which season: it opens this one";
    EXPECT_EQ(pass.TotalTargetNum(), 100) << "a head start";
}

// Paid for on the last evening: the store delivers at the start, before the map has closed the season.
TEST_F(TilePassTest, a_ticket_that_comes_after_the_end_brings_the_golden_side)
{
    const std::string season = std::to_string(pass.GetCurPeriodsIdByEndDateTime());
    // The season is over by the clock, but nobody has called CloseSeason(), so the model still
    // holds it.
    engine.clock.RunByHand(pass.EndTime().AddHours(18));
    const int before = Coins();
    PurchaseParts().GiveBesides("VIP_Pass", "TilePassTicket " + season);
    EXPECT_GT(Coins(), before + 1000);
    EXPECT_FALSE(pass.CanTake(0, PassTrack::VIP)) << "once";
}

TEST_F(TilePassTest, a_second_ticket_is_worth_as_much_as_the_first)
{
    pass.SetTotalTargetNum(6);
    PurchaseParts().GiveBesides("Super_VIP", "");
    // Measured after the first ticket and its fuel, so that the differences below belong to the
    // second ticket alone.
    const int before = Coins(), waiting = pass.CheckUnclaimedRewards();
    PurchaseParts().GiveBesides("VIP_Pass", ""); // its payment was pending
    EXPECT_GT(Coins(), before + 2000);
    // The second ticket pays in coins and prizes; it must not add to or use up what waits at the
    // stops.
    EXPECT_EQ(pass.CheckUnclaimedRewards(), waiting);
}

TEST_F(TilePassTest, a_ticket_outlives_a_clock_that_was_ahead)
{
    const DateTime end = pass.EndTime();
    pass.SetIsVIP(true);
    pass.SetTotalTargetNum(6);
    engine.clock.RunByHand(end.AddDays(10));
    // Closing hands out what was reached but not taken, which is why nothing is left to claim when
    // the same season goes on further down.
    EXPECT_FALSE(pass.CloseSeason().empty());
    pass.BeginSeason(end.AddDays(TilePassPeriodDays));
    pass.SetIsVIP(true);
    const int golden = CoinsIn(pass.WholeVIPTrack(pass.GetCurPeriodsIdByEndDateTime()));
    // One golden prize of the early season is taken, so that the settlement later has something to
    // subtract.
    const int taken = CoinsIn(pass.TakeReward(0, PassTrack::VIP)), before = Coins();
    EXPECT_GT(taken, 0);
    engine.clock.RunByHand(FirstSeason);
    // The season that goes on has its own ticket already, so the early one cannot move over to it.
    // It is paid out instead, less what was taken from it.
    pass.BeginSeason(end);
    EXPECT_EQ(Coins(), before + golden - taken) << "for the ticket of a season that is still to come";
    EXPECT_TRUE(pass.IsVIP());
    EXPECT_EQ(pass.TotalTargetNum(), 6);
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 0) << "nothing comes twice";
    // The early ticket has been turned into prizes, so the season it was bought for now begins
    // without one.
    pass.CloseSeason();
    pass.BeginSeason(end.AddDays(TilePassPeriodDays));
    EXPECT_FALSE(pass.IsVIP()) << "the next one is not paid for";
}

// The first time it was set right only when the season that it had begun was really on. No level was played then.
TEST_F(TilePassTest, a_ticket_outlives_a_clock_that_is_ahead_once_more)
{
    // Goes through what a start of the game does for the pass: first the loading step named
    // TilePass, then closing and beginning if the season is over by then.
    const auto startOn = [this](DateTime day) {
        engine.clock.RunByHand(day);
        for (const auto& [order, name, step] : ProcedureResourcesPreload::Steps)
            if (name == "TilePass")
                step.start();
        if (pass.IsSeasonOver()) {
            pass.CloseSeason();
            pass.BeginSeason(GetTilePassNowActivePeriodEndTime(day));
        }
    };
    const DateTime end = pass.EndTime();
    startOn(end.AddDays(10));
    startOn(end.AddDays(2));
    // Bought on a day when the clock is right and the season begun too early is really on. The
    // next two starts go ahead and come back into this season, and the ticket has to be there
    // again.
    pass.SetIsVIP(true);
    startOn(end.AddDays(40));
    startOn(end.AddDays(3));
    EXPECT_TRUE(pass.IsVIP());
}

TEST_F(TilePassTest, a_season_outlives_a_clock_from_before_the_first_one)
{
    const DateTime end = pass.EndTime();
    // Nine days before the first season there is none to change to. settle() must leave the end
    // time alone, or the season that is on would be lost.
    engine.clock.RunByHand(TilePassScheduleAnchorLocal.AddDays(-9));
    ArrivalStep::Find(ProcessType::ShowTilePassEndProcess)->settle();
    EXPECT_EQ(pass.EndTime(), end);
}

TEST_F(TilePassTest, a_ticket_that_was_bought_while_the_clock_was_ahead_is_good_for_the_season_that_goes_on)
{
    const DateTime end = pass.EndTime();
    engine.clock.RunByHand(end.AddDays(10));
    pass.CloseSeason();
    pass.BeginSeason(end.AddDays(TilePassPeriodDays));
    PurchaseParts().GiveBesides("Super_VIP", "");
    engine.clock.RunByHand(FirstSeason);
    // The season that goes on had no ticket of its own, so the one bought ahead moves over to it
    // with both its flags, instead of being paid out.
    pass.BeginSeason(end);
    EXPECT_TRUE(pass.IsVIP());
    EXPECT_TRUE(pass.IsSuperVIP());
}

// Another phone may still hold the ticket of a season that was paid here, and would bring it once more. For a season to
// come only a clock that is ahead has sold one: the player may buy it again.
TEST_F(TilePassTest, what_was_paid_meanwhile_stays_paid_when_a_season_goes_on)
{
    // Three seasons in a row, named by their ends. The model stands in the middle one, and the
    // loop below pays the golden side of the one before and the one after.
    const DateTime before = pass.EndTime(), end = before.AddDays(TilePassPeriodDays),
                   next = end.AddDays(TilePassPeriodDays);
    pass.SetEndTime(end);
    engine.clock.RunByHand(next.AddDays(10));
    pass.CloseSeason();
    for (const DateTime season : {before, next})
        pass.TakeMissedVIPTrack({.isVIP = true, .endTime = season});
    // Two days after the first of the three has ended, so the middle one is really on and the last
    // has yet to come.
    engine.clock.RunByHand(before.AddDays(2));
    pass.BeginSeason(end);
    EXPECT_EQ(pass.EndTime(), end);
    // The mark of the past season is kept and that of the coming one dropped when BeginSeason()
    // finds the clock set back.
    EXPECT_TRUE(pass.IsPaid({.endTime = before}));
    EXPECT_FALSE(pass.IsPaid({.endTime = next}));
}

// The clock was set right only when the season was really on for which the first ticket had been bought and paid.
TEST_F(TilePassTest, a_second_ticket_is_not_taken_for_the_one_that_a_clock_ahead_has_paid)
{
    const DateTime end = pass.EndTime(), next = end.AddDays(TilePassPeriodDays);
    engine.clock.RunByHand(end.AddDays(10));
    pass.CloseSeason();
    pass.BeginSeason(next);
    pass.SetIsVIP(true);
    // The clock runs past the next season as well, so closing it pays for the ticket bought there.
    engine.clock.RunByHand(next.AddDays(10));
    pass.CloseSeason();
    engine.clock.RunByHand(end.AddDays(2));
    pass.BeginSeason(next);
    // Closing and beginning the same season once more must not wipe out the mark that it is paid.
    pass.CloseSeason();
    pass.BeginSeason(next);
    EXPECT_TRUE(pass.IsPaid(pass.Data));
    // A new ticket for a season already marked as paid has to remove that mark, or it would be
    // taken for the old one.
    PurchaseParts().GiveBesides("VIP_Pass", "");
    EXPECT_FALSE(pass.IsPaid(pass.Data)) << "another phone whose progress counts would not take it over";
}

TEST_F(TilePassTest, a_ticket_that_was_bought_too_early_is_not_spent_on_a_last_evening)
{
    const DateTime end = pass.EndTime();
    engine.clock.RunByHand(end.AddHours(12));
    pass.CloseSeason();
    pass.BeginSeason(end.AddDays(TilePassPeriodDays));
    pass.SetIsVIP(true);
    const int before = Coins(), golden = CoinsIn(pass.WholeVIPTrack(pass.GetCurPeriodsIdByEndDateTime()));
    // Six hours are left of the season that goes on. A ticket moved over to it would be nearly
    // worthless, so the whole golden side is paid out and the season stays without a ticket.
    engine.clock.RunByHand(end.AddHours(-6));
    pass.BeginSeason(end);
    EXPECT_EQ(Coins(), before + golden);
    EXPECT_FALSE(pass.IsVIP());
}

TEST_F(TilePassTest, a_season_goes_on_when_only_the_time_zone_was_wrong)
{
    const DateTime end = pass.EndTime();
    engine.clock.SetZone(TimeSpan());
    // Ten minutes past the end by this zone, so the next season begins and gathers 7 cans.
    engine.clock.RunByHand(end.AddMinutes(10));
    pass.CloseSeason();
    pass.BeginSeason(end.AddDays(TilePassPeriodDays));
    pass.SetTotalTargetNum(7);
    // The zone moves by twelve hours while the clock is set only ten minutes further. settle()
    // must not take this for a clock that was ahead and throw away the season with its fuel.
    engine.clock.SetZone(TimeSpan::Hours(12));
    engine.clock.RunByHand(end.AddMinutes(20));
    ArrivalStep::Find(ProcessType::ShowTilePassEndProcess)->settle();
    EXPECT_EQ(pass.TotalTargetNum(), 7);
}

TEST_F(TilePassTest, a_season_is_settled_once_when_the_player_hears_of_its_end)
{
    Wait(0.1f);
    pass.SetTotalTargetNum(4);
    // Together with the total this makes 4 + 2 = 6 cans, so the stop at 6 counts too, although the
    // last fuel has not flown in.
    pass.Data.levelCollectTargetNum = 2; // of the last win
    engine.clock.RunByHand(FirstSeason.AddDays(TilePassPeriodDays));
    // The first stop is taken before the coins are counted, so the 20 coins below come from the
    // stops at 3 and 6.
    pass.TakeReward(0, PassTrack::Free);
    const int before = Coins();
    for (int visit = 0; visit < 2; ++visit) { // the second after the game was closed before the tap
        GameManager::UI().ShowUIForm("TilePassEndMenu");
        Play("until okButton; wait 1");
        // The button is never tapped. The prizes are therefore paid when the menu shows up, and
        // the second visit must not pay them again.
        EXPECT_EQ(Coins(), before + 20);
        GameManager::UI().HideUIForm("TilePassEndMenu");
        Wait(0.5f);
    }
    EXPECT_EQ(pass.TotalTargetNum(), 0);
    EXPECT_EQ(pass.EndTime(), DateTime::Min);
    // With no season on, a menu that has skins still gets a complete address, and one without
    // skins keeps its plain name.
    EXPECT_EQ(TilePassSkinStrings::GetLoadAddress("TilePassMainMenu"), "TilePassMainMenu_Travel_PassCard");
    EXPECT_EQ(TilePassSkinStrings::GetLoadAddress("ShopMenuManager"), "ShopMenuManager");
}

TEST_F(TilePassTest, prizes_can_be_taken_offline_for_fuel_that_has_yet_to_fly_in)
{
    Wait(0.1f);
    Play("offline");
    pass.SetShowedGuide(true);
    // The total is still 0. The 6 cans fly in while the menu is open and reach three stops; one
    // free prize is claimed, so two are left.
    pass.Data.levelCollectTargetNum = 6;
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassMainMenu; wait 6; tap freePrize/claimButton; wait 1");
    EXPECT_EQ(pass.TotalTargetNum(), 6);
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 2);
}

TEST_F(TilePassTest, explains_the_ticket_on_the_next_visit_to_who_was_gone_before_the_guide_had_come)
{
    Wait(0.1f);
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassMainMenu");
    ResourceManager::Lateness = 1; // a slow phone
    // Catches the moment when the guide is being loaded but is not on the screen, and closes the
    // menu beneath it just then.
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsOpening("TilePassGuideMenu"); }));
    Play("tap closeButton; gone TilePassMainMenu; wait 2");
    // Static like the clock's counterpart in the other tests here: left at 1 it would slow down
    // the loading of whatever comes next.
    ResourceManager::Lateness = 0;
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassGuideMenu; wait 1; tap activateButton; until TilePassActivateMenu");
    EXPECT_TRUE(pass.ShowedGuide());
}

TEST_F(TilePassTest, opens_for_its_prizes_after_the_next_level_when_one_was_chosen_before_it_came)
{
    KeepMapQuiet();
    GameManager::PlayerData().SetNowLevel(43);
    pass.SetShowedGuide(true);
    pass.SetShowedStartMenu(true);
    game.Start();
    Play("until MapTopPanelManager; wait 2; offline"); // no rival has anything to say
    pass.SetTotalTargetNum(6);
    Play("won");
    // The fuel of the win has flown in, so the pass now has a reason to open by itself.
    EXPECT_TRUE(WaitUntil([this] { return pass.LevelCollectTargetNum() == 0; }));
    // Slow enough for the tap on the level button to come before the menu. The level wins, and the
    // menu has to wait until after the next win.
    ResourceManager::Lateness = 8; // a very slow phone
    Play("wait 6; tap Level_Btn; wait 1");
    ResourceManager::Lateness = 0;
    Play("until PlinketPanel; wait 3; won; until TilePassMainMenu");
}

TEST_F(TilePassTest, a_ticket_opens_the_golden_side_before_the_players_eyes)
{
    Wait(0.1f);
    // The cast to a reference throws if another store is in use, so the test cannot go on to a
    // store with other manners. It is set before Init().
    dynamic_cast<LocalStore&>(Store::Get()).manners.asks = false;
    GameManager::Purchase().Init();
    Wait(0.1f);
    pass.SetShowedGuide(true);
    pass.SetTotalTargetNum(7);
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassMainMenu; wait 6");
    // The stops at 0, 3 and 6 are behind the traveller, and the recorded fuel has caught up with
    // the total once the drive is over.
    EXPECT_EQ(pass.CurrentIndex(), 3);
    EXPECT_EQ(pass.LastRecordTargetNum(), 7);
    const int before = Coins();
    Play("tap activateButton; until vipButton; wait 1; tap vipButton; until DefaultRewardPanel; wait 3");
    EXPECT_TRUE(pass.IsVIP());
    RewardManager::Instance().GetRewardPanel()->Advance();
    Play("until TilePassVIPUnlockMenu; wait 2");
    GameManager::UI().GetUIForm("TilePassVIPUnlockMenu")->OnClose();
    Wait(0.1f);
    // A second close while the first is still being carried out must do no harm.
    GameManager::UI().GetUIForm("TilePassVIPUnlockMenu")->OnClose(); // the ticket is on its way
    Play("gone TilePassVIPUnlockMenu; wait 3");
    // Up to here only the coins that come with the ticket have been paid; the golden prizes still
    // wait to be claimed.
    EXPECT_EQ(Coins(), before + 1000);
    Play("tap vipPrize/claimButton; wait 1");
    // Three stops with two prizes each make 6, less the golden one just taken.
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 5);
    EXPECT_GT(Coins(), before + 1000);
}

TEST_F(TilePassTest, the_coin_counter_stays_until_its_sum_has_been_read)
{
    Wait(0.1f);
    pass.SetShowedGuide(true);
    Play("open TilePassMainMenu; wait 1; tap claimAllButton; until DefaultRewardPanel; wait 4");
    const SceneObject& counter = *GameManager::UI().GetUIForm("TilePassMainMenu")->FindBelow("coinBar");
    RewardManager::Instance().GetRewardPanel()->Advance();
    const Text& sum = *counter.GetBelow<Text>();
    float seconds = 0;
    // The limit of 600 frames ends the loop even if the counter never goes away; the check after
    // it then reports that.
    for (int frame = 0; frame < 600 && counter.IsActive(); ++frame) {
        // Adds up only the frames in which the counter already shows the final number, as the time
        // spent counting up does not help the player to read it.
        seconds += sum.GetText() == std::to_string(Coins()) ? FrameLength : 0;
        Wait(FrameLength);
    }
    EXPECT_FALSE(counter.IsActive());
    EXPECT_GT(seconds, 0.5f);
}

TEST_F(TilePassTest, nobody_is_sold_more_fuel_at_the_end_of_the_way)
{
    Wait(0.1f);
    pass.SetShowedGuide(true);
    // Far beyond the last stop, where additional fuel would lead nowhere.
    pass.SetTotalTargetNum(1000);
    GameManager::UI().ShowUIForm("TilePassActivateMenu");
    Play("until vipButton");
    EXPECT_FALSE(engine.scene.Find("superVIPButton"));
    // With a ticket the offer of more fuel sits in the main menu, so that has to be looked at as
    // well.
    pass.SetIsVIP(true);
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassMainMenu/VIP");
    EXPECT_FALSE(engine.scene.Find("upgradeButton"));
}

TEST_F(TilePassTest, who_has_taken_everything_is_not_told_that_more_will_come)
{
    Wait(0.1f);
    pass.SetShowedGuide(true);
    // With 3 cans there are still stops ahead, with 1000 there are none. In both cases nothing is
    // waiting, so the tap on the claim button brings only the answer.
    for (const auto& [fuel, answer] : {std::pair(3, "You'll get there soon"), std::pair(1000, "Already yours")}) {
        pass.SetTotalTargetNum(fuel);
        pass.TakeAllRewards();
        Play("open TilePassMainMenu; wait 20; tap claimAllButton; wait 0.5");
        const UIForm& menu = *GameManager::UI().GetUIForm("TilePassMainMenu");
        EXPECT_EQ(menu.FindBelow("textPromptBox")->GetBelow<Text>()->GetText(), answer);
        Play("tap TilePassMainMenu/closeButton; gone TilePassMainMenu");
    }
}

TEST_F(TilePassTest, nobody_is_sold_fuel_for_levels_of_a_season_that_is_over)
{
    Wait(0.1f);
    pass.SetEndTime(DateTime::Now().AddSeconds(-1)); // while the way stood open
    GameManager::UI().ShowUIForm("TilePassActivateMenu");
    // The plain ticket is still on offer; just the dearer one with its fuel is gone.
    Play("until vipButton");
    EXPECT_FALSE(engine.scene.Find("superVIPButton"));
}

TEST_F(TilePassTest, a_season_introduces_itself_only_while_there_is_time_for_it)
{
    GameManager::PlayerData().SetNowLevel(32);
    const auto isIntroduced = [] {
        return ArrivalStep::Find(ProcessType::ShowTilePassStartMenu)->isDue(ProcedureSkipType::GameToMap);
    };
    EXPECT_TRUE(isIntroduced());
    const DateTime lastDays = pass.EndTime().AddDays(-2);
    engine.clock.RunByHand(lastDays);
    // Two days before the end is too late to introduce a season.
    EXPECT_FALSE(isIntroduced());
    pass.SetIsVIP(true);
    engine.clock.RunByHand(lastDays.AddDays(10));
    // Closed by a clock eight days past the end. Back in the last two days the step is due again,
    // because the ticket outweighs the short time left.
    pass.CloseSeason();
    engine.clock.RunByHand(lastDays);
    EXPECT_TRUE(isIntroduced()) << "it was paid for, and closed by a wrong clock";
}

TEST_F(TilePassTest, the_traveller_drives_on_though_the_season_before_ended_with_as_much_fuel)
{
    Wait(0.1f);
    pass.SetShowedGuide(true);
    // The same number as the new total. A menu that only compared the two would see no way to
    // drive and leave the traveller at the start.
    pass.SetLastRecordTargetNum(7);
    pass.SetTotalTargetNum(7);
    GameManager::UI().ShowUIForm("TilePassMainMenu");
    Play("until TilePassMainMenu; wait 6");
    // Each tap takes the free prize of the stop in view, so the three taps reach 0, 3 and 6 only
    // if the view moves on between them.
    for (int stop = 0; stop < 3; ++stop)
        Play("tap freePrize/claimButton; wait 1");
    EXPECT_EQ(pass.CheckUnclaimedRewards(), 0);
}

TEST_F(TilePassTest, the_back_key_leads_out_of_the_last_offer)
{
    Wait(0.1f);
    GameManager::UI().ShowUIForm("TilePassLastChanceMenu");
    // The first back key asks whether to leave, the second closes the question and the offer
    // together.
    Play("until TilePassLastChanceMenu; wait 1; back; until TilePassEnsureMenu; wait 1; back; gone TilePassEnsureMenu");
    EXPECT_FALSE(GameManager::UI().IsShown("TilePassLastChanceMenu"));
}

TEST_F(TilePassTest, the_last_offer_ends_when_it_is_paid_for_later)
{
    Wait(0.1f);
    dynamic_cast<LocalStore&>(Store::Get()).manners = {.asks = false, .paysLater = true};
    GameManager::Purchase().Init();
    GameManager::UI().ShowUIForm("TilePassLastChanceMenu");
    Play("until TilePassLastChanceMenu; wait 1; tap buyButton; wait 1");
    // The payment is pending, so the offer must neither close nor count as bought yet.
    EXPECT_TRUE(GameManager::UI().IsShown("TilePassLastChanceMenu"));
    Play("back; until TilePassEnsureMenu; wait 1; away; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("TilePassLastChanceMenu"));
    EXPECT_FALSE(GameManager::UI().IsShown("TilePassEnsureMenu")) << "it says that the prizes will stay behind";
    // The prizes are on the stage, which shows that both menus closed because of the delivery and
    // not merely because the player went away.
    EXPECT_TRUE(RewardManager::HasStage());
}
