/*
 * Plays the farm event through its menu: taps beds and buttons, lets the game's clock run, and
 * then checks wheat, coins, hints and the board. The fixture joins the event in the middle of a
 * weekend, and OpenAt brings up the menu on a chosen board. What the player owns is read from
 * FarmSudokuTaskManager and PlayerData, what is on the screen from the menu's board controller.
 * That controller takes no hint while InputLocked holds, so tests wait for it between steps.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuMenu.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

using Farm = FarmSudokuTaskManager;

class FarmMenuTest : public GameUnderTest {
protected:
    explicit FarmMenuTest(bool hasAds = true) : GameUnderTest(hasAds)
    {
        // A Saturday morning within the weekend, and a level above the 55 at which invitations
        // begin: Join can lead straight to play, with 20 wheat.
        engine.clock.RunByHand(DateTime(2026, 3, 7, 9));
        GameManager::PlayerData().SetNowLevel(60);
        Farm::Join();
    }
    // The level is set before the form is shown, so that the menu opens on that board. A failed
    // ASSERT leaves this helper but not the test that called it.
    void OpenAt(int activityLevel)
    {
        Farm::SkipTo(activityLevel);
        GameManager::UI().ShowUIForm<FarmSudokuMenu>();
        // Menu() is null until the form is up and Board() goes through it, so the first condition
        // must stay in front of the second.
        ASSERT_TRUE(WaitUntil([] { return Menu() && !Board().InputLocked(); }));
    }
    // Static like the helpers below, so that lambdas without a capture can call them. The form is
    // looked up anew at each call, which matters to tests that close the menu and show it again.
    static FarmSudokuMenu* Menu() { return GameManager::UI().GetUIForm<FarmSudokuMenu>(); }
    static FarmSudokuBoardController& Board() { return *Menu()->GetBelow<FarmSudokuBoardController>(true); }
    static void Tap(FarmSudokuCellPos cell) { Board().View().Cell(cell).TapTarget().Click(); }
    static SceneObject& HintButton() { return Menu()->GetBelow<FarmSudokuHintController>(true)->HintButtonRoot(); }
    static void TapHint() { HintButton().Get<Button>()->Click(); }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
};

// Without ads a hint is paid with a prop or with 900 coins, and whoever has neither is led to the
// shop.
class FarmWithoutAdsTest : public FarmMenuTest {
protected:
    FarmWithoutAdsTest() : FarmMenuTest(false) {}
};

} // namespace

TEST_F(FarmMenuTest, the_last_board_of_a_stage_brings_a_friend_and_the_next_board)
{
    OpenAt(3);
    const int wheat = Farm::Wheat();
    Play("animals");
    // Board 3 has size 4 and so hides four animals; each find uses up one wheat.
    EXPECT_EQ(Farm::Wheat(), wheat - 4);
    EXPECT_EQ(Farm::ActivityLevel(), 4);
    ASSERT_TRUE(WaitUntil([] { return RewardManager::HasStage(); }));
    EXPECT_EQ(Farm::HintProps(), 5) << "they are the player's before they are shown";
    EXPECT_FALSE(Farm::PendingStage());
    // Advance is called again at each look until the panel accepts it, so the test need not know
    // how long the panel takes to appear.
    ASSERT_TRUE(WaitUntil([] {
        RewardPanel* stage = RewardManager::Instance().GetRewardPanel();
        return stage && stage->Advance();
    }));
    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    // Board 3 had size 4, so a 5 here tells the next board from the one just solved.
    EXPECT_EQ(Board().Board().Size(), 5);
    EXPECT_TRUE(Board().IsCurrent());
}

TEST_F(FarmMenuTest, hints_wait_until_the_board_is_at_rest_and_are_never_lost)
{
    OpenAt(9);
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, 2);
    const int coins = Coins();
    // A bed from Hidden() holds an animal that is not found yet, so this tap is a find. It pays
    // its coins at once but locks the input while the board reacts, and the hint tapped next must
    // neither be used up nor remembered.
    Tap(Board().Board().Hidden().front());
    EXPECT_GT(Coins(), coins) << "before they fly";
    TapHint();
    Wait(0.1f);
    EXPECT_EQ(Farm::HintProps(), 2) << "marks still spread";

    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    TapHint();
    Wait(0.1f);
    EXPECT_EQ(Farm::HintProps(), 1);
    ASSERT_TRUE(WaitUntil([] { return Board().HasHint(); }));
    const int wheat = Farm::Wheat();
    const size_t hidden = Board().Board().Hidden().size();
    Menu()->OnClose(); // the back key takes it
    EXPECT_EQ(Board().Board().Hidden().size(), hidden - 1);
    // A hint finds its animal without wheat, unlike a tap on a bed.
    EXPECT_EQ(Farm::Wheat(), wheat);

    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    TapHint();
    ASSERT_TRUE(WaitUntil([] { return Board().HasHint(); }));
    EXPECT_EQ(Farm::HintProps(), 0);
    // Hiding the form is not the same as OnClose: above, OnClose took the hint that was on show
    // and opened its bed, while here the menu goes away with the hint untaken, and the prop comes
    // back.
    GameManager::UI().HideUIForm(Menu());
    EXPECT_EQ(Farm::HintProps(), 1);
}

TEST_F(FarmWithoutAdsTest, a_finger_that_goes_on_tapping_pays_for_one_hint)
{
    // With the 1000 coins from the start this makes 3000, enough for three hints at 900. That one
    // hint is paid for is therefore not due to an empty purse.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 2000);
    OpenAt(9);
    const int coins = Coins();
    const Vec2 button = Finger::MiddleOf(HintButton());
    // About twenty taps in two seconds, all on the spot where the button was at first. They go
    // through Finger and not through Click, so they land on whatever lies there by then.
    for (const double end = engine.clock.RealTime() + 2; engine.clock.RealTime() < end; Wait(0.1f))
        Finger::Tap(button);
    EXPECT_EQ(Coins(), coins - Farm::HintCoinCost);
}

TEST_F(FarmMenuTest, whatever_a_visit_left_unfinished_the_next_one_goes_on_with)
{
    OpenAt(11);
    for (const FarmSudokuCellPos& cell : Board().Board().Hidden()) {
        // A find locks the input for a while, and a tap made too early would leave an animal
        // hidden and the board unsolved.
        ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
        Tap(cell);
    }
    GameManager::UI().HideUIForm(Menu()); // in the midst of the last one's greeting
    ASSERT_TRUE(Farm::PendingStage());
    // The level moves on with the last find and not with the end of its greeting, so the stage is
    // already owed when the menu goes away.
    EXPECT_EQ(Farm::ActivityLevel(), 12);
    GameManager::UI().ShowUIForm<FarmSudokuMenu>();
    ASSERT_TRUE(WaitUntil([] {
        RewardPanel* stage = RewardManager::Instance().GetRewardPanel();
        return stage && stage->Advance();
    }));
    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    // The stage that was owed comes first, and then board 12, the first of size 7.
    EXPECT_EQ(Board().Board().Size(), 7);
}

TEST_F(FarmMenuTest, a_friend_found_with_the_last_wheat_moves_in_also_after_the_weekend)
{
    Farm::SkipTo(6);
    // Clears board 6 without any menu, so the stage that ends there stays owed.
    Farm::CommitSudokuLevelClearData(); // and the game is closed
    while (Farm::TryConsumeWheat())
        ;
    // Monday, and no wheat is left: the phase is Over, yet Enter still has to show the friend who
    // is owed.
    engine.clock.RunByHand(DateTime(2026, 3, 9, 9));
    ASSERT_EQ(Farm::CurrentPhase(), Farm::Phase::Over);
    FarmSudokuForms::Enter();
    EXPECT_TRUE(WaitUntil([] { return RewardManager::HasStage(); }));
}

TEST_F(FarmMenuTest, whoever_was_found_looks_the_same_on_the_next_visit)
{
    OpenAt(40); // where the cow is new
    // A copy, because the board's own list loses the cow once she is found, while the iterator
    // below must stay good until the end of the test.
    const std::vector<FarmSudokuCellPos> hidden = Board().Board().Hidden();
    const auto cow = std::ranges::find_if(
        hidden, [](FarmSudokuCellPos cell) { return Board().Board().Level().AnimalAt(cell) == "cow"; });
    ASSERT_NE(cow, hidden.end());
    // Goes through Board() at each call and so reads the view of the menu that is open at that
    // time. The puppet is set to a fixed frame first; otherwise two pictures could differ merely
    // because the animation had moved on.
    const auto picture = [cow] {
        auto* puppet = Board().View().Cell(*cow).GetAnimalView()->GetBelow<Puppet>();
        puppet->ShowFrame("idle", 0);
        return puppet->CurrentMesh().vertices.back().uv;
    };
    Tap(*cow);
    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    const Vec2 before = picture();
    Menu()->OnClose();
    ASSERT_TRUE(WaitUntil([] { return !Menu(); }));
    GameManager::UI().ShowUIForm<FarmSudokuMenu>();
    ASSERT_TRUE(WaitUntil([] { return Menu() && !Board().InputLocked(); }));
    EXPECT_EQ(picture(), before);
}

TEST_F(FarmMenuTest, a_new_weekend_begins_on_a_new_board)
{
    OpenAt(1);
    Tap(Board().Board().Hidden().front());
    GameManager::UI().HideUIForm(Menu());
    engine.clock.RunByHand(DateTime(2026, 3, 14, 9));
    FarmSudokuForms::CloseStaleFarmUiAfterCycleSettle(); // as the map does
    Farm::Join();
    GameManager::UI().ShowUIForm<FarmSudokuMenu>();
    ASSERT_TRUE(WaitUntil([] { return Menu() && !Board().InputLocked(); }));
    // A fresh board of size 4 hides four animals. Had the old one been kept, there would be three,
    // as one was found before the weekend changed.
    EXPECT_EQ(Board().Board().Hidden().size(), 4);
}

TEST_F(FarmMenuTest, without_wheat_nothing_is_found)
{
    OpenAt(5);
    while (Farm::TryConsumeWheat())
        ;
    // A copy from before the tap, to be compared with the board after it.
    const std::vector<int> states = Board().Board().States();
    Tap(Board().Board().Hidden().front());
    EXPECT_EQ(Board().Board().States(), states);
    // The button is tapped as soon as the panel appears and must not start a level yet; closing
    // the panel a moment later works.
    Play("until FarmSudokuPlayLevelPanel; tap FarmSudokuPlayLevelPanel/okButton; wait 0.2");
    EXPECT_FALSE(ProcedureUtil::PendingMapToGame) << "the finger still meant a bed";
    Play("tap FarmSudokuPlayLevelPanel/closeButton; gone FarmSudokuPlayLevelPanel");
}

TEST_F(FarmMenuTest, nobody_is_sent_for_wheat_once_levels_bring_none)
{
    const DateTime sunday = DateTime::Now();
    // The panel is left open once by itself and once with the purchase sheet on top. In both cases
    // it must close on its own after midnight; the sheet is cancelled first where there is one.
    for (const char* way : {"wait 0", "tap buyButton; until StorePurchaseSheet"}) {
        // The first round ended on Monday, so the second must go back into the weekend before it
        // opens the panel.
        engine.clock.RunByHand(sunday);
        Play(std::string("open FarmSudokuPlayLevelPanel; wait 1;") + way);
        engine.clock.RunByHand(DateTime(2026, 3, 9)); // it was left open overnight
        Play("wait 1");
        if (engine.scene.Find("StorePurchaseSheet"))
            Play("tap StorePurchaseSheet/CancelBtn");
        Play("gone FarmSudokuPlayLevelPanel");
    }
}

TEST_F(FarmMenuTest, hints_that_are_bought_early_can_be_used_at_once)
{
    OpenAt(1);
    Play("until FarmSudokuRules; wait 2; back; gone FarmSudokuRules");
    // On board 1 the hint button is still away. Owning hints is what brings it out, at once and
    // again when the menu is reopened.
    EXPECT_FALSE(HintButton().IsActive());
    Play("open FarmSudokuPlayLevelPanel; wait 1; tap buyButton; wait 1; tap StorePurchaseSheet/BuyBtn");
    ASSERT_TRUE(WaitUntil([] {
        RewardPanel* sack = RewardManager::Instance().GetRewardPanel();
        return sack && sack->Advance();
    }));
    EXPECT_TRUE(WaitUntil([] { return HintButton().IsActive(); }));
    Play("wait 3; back; gone FarmSudokuMenu; open FarmSudokuMenu; wait 3");
    EXPECT_TRUE(HintButton().IsActive()) << "also at the next visit";
    TapHint();
    EXPECT_TRUE(WaitUntil([] { return Board().HasHint(); }));
}

TEST_F(FarmMenuTest, an_ad_pays_for_one_hint)
{
    OpenAt(9);
    const int coins = Coins();
    int ads = 0;
    // The answer writes to ads by reference, so witness is declared after it and is gone before
    // it.
    const Registration witness = Analytics::Recorder.Answer(
        [&](const std::string& event, const Analytics::Parameters&) { ads += event == "Viravova_Hint_Ad"; });
    TapHint();
    TapHint();
    Play("until AdScreen; wait 1");
    EXPECT_EQ(ads, 1) << "it has begun";
    Play("wait 4; tap AdScreen/Close_Btn");
    ASSERT_TRUE(WaitUntil([] { return Board().HasHint(); }));
    // A hint is already on show, so this tap must not pay for another.
    TapHint();
    const size_t hidden = Board().Board().Hidden().size();
    Menu()->OnClose();
    EXPECT_EQ(Board().Board().Hidden().size(), hidden - 1);
    EXPECT_EQ(Farm::HintProps(), 0);
    // Holds in two ways: the ad took the place of the price, and a find by hint brings no coins,
    // while a find by tap does.
    EXPECT_EQ(Coins(), coins);

    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    TapHint();
    Play("until AdScreen; wait 1");
    // The menu is gone before the ad ends, so there is no board to show the hint on; it is kept as
    // a prop.
    GameManager::UI().HideUIForm(Menu());
    Play("wait 4; tap AdScreen/Close_Btn; wait 1");
    EXPECT_EQ(Farm::HintProps(), 1) << "it was earned";
}

TEST_F(FarmMenuTest, whoever_taps_for_an_ad_that_does_not_come_reads_the_price_first)
{
    OpenAt(9);
    TapHint();
    Play("wait 0.2; offline");
    // The taps fall within half a second of losing the connection and must not cost anything. Only
    // the one after a further pause pays, and 1000 - 900 leaves 100.
    for (int tap = 0; tap < 5; ++tap) {
        Finger::Tap(HintButton());
        Wait(0.1f);
    }
    EXPECT_EQ(Coins(), 1000);
    Wait(0.5f);
    Finger::Tap(HintButton());
    Wait(0.1f);
    EXPECT_EQ(Coins(), 100);
}

TEST_F(FarmWithoutAdsTest, hints_are_sold_to_those_who_can_pay)
{
    OpenAt(9);
    TapHint();
    TapHint();
    ASSERT_TRUE(WaitUntil([] { return Board().HasHint(); }));
    // Two taps have cost 900 once. The 100 left cannot pay for another hint, which is why the next
    // tap leads to the shop.
    EXPECT_EQ(Coins(), 100);
    Menu()->OnClose();
    ASSERT_TRUE(WaitUntil([] { return !Board().InputLocked(); }));
    const int coins = Coins();
    TapHint();
    Play("until ShopMenuManager; wait 1; back; gone ShopMenuManager; wait 1");
    EXPECT_EQ(Coins(), coins);
    EXPECT_FALSE(Board().HasHint());
    EXPECT_FALSE(Board().InputLocked());
}

TEST_F(FarmWithoutAdsTest, hints_that_are_paid_for_later_are_used_before_coins)
{
    Play("cheat Quiet");
    game.Start();
    Farm::SkipTo(9);
    Farm::AddWheat(30);
    Play("until MapTopPanelManager; arrival ShowFarmSudokuAutoPop"); // they are shown after the farm
    ASSERT_TRUE(WaitUntil([] { return Menu() && !Board().InputLocked(); }));
    GameManager::Purchase().OnPurchaseSuccess("viravova_package");
    Wait(0.1f);
    TapHint();
    ASSERT_TRUE(WaitUntil([] { return Board().HasHint(); }));
    // The sack brought ten hints and one is used. Had the tap taken coins instead, ten would be
    // left and 900 coins would be missing below.
    EXPECT_EQ(Farm::HintProps(), 9);
    EXPECT_EQ(Coins(), 1500) << "some came with them";
}

TEST_F(FarmMenuTest, whoever_looks_in_after_the_weekend_keeps_the_wheat)
{
    engine.clock.RunByHand(DateTime(2026, 3, 9, 9));
    const int wheat = Farm::Wheat();
    Play("open FarmSudokuLastChancePanel; wait 1; back; gone FarmSudokuLastChancePanel; wait 1");
    EXPECT_EQ(Farm::Wheat(), wheat) << "who has no time now";
    OpenAt(5);
    Menu()->OnClose();
    Play("gone FarmSudokuMenu; wait 1");
    EXPECT_EQ(Farm::CurrentPhase(), Farm::Phase::WheatLeft);
    EXPECT_EQ(Farm::Wheat(), wheat);
}

TEST_F(FarmMenuTest, whoever_stays_over_midnight_begins_the_next_weekend_on_the_map)
{
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    Play("until MapTopPanelManager");
    // Friday night still belongs to the old weekend, whose wheat can be used until Saturday
    // begins. Half a minute is left to get both menus open before the clock jumps.
    engine.clock.RunByHand(DateTime(2026, 3, 13, 23, 59, 30)); // there is still wheat
    OpenAt(5);
    GameManager::UI().ShowUIForm("FarmSudokuStageRewardMenu");
    Play("until FarmSudokuStageRewardMenu");
    engine.clock.RunByHand(DateTime(2026, 3, 14));
    MapEntrance::BringAll(); // for another event, which begins at midnight as well
    Wait(2);
    EXPECT_FALSE(GameManager::UI().IsShown("FarmSudokuStageRewardMenu"));
    EXPECT_FALSE(GameManager::UI().IsShown("FarmSudokuMenu"));
    EXPECT_EQ(Farm::CurrentPhase(), Farm::Phase::Invitation);
}
