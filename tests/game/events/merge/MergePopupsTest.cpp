/*
 * Opens the popups of a merge event, taps their buttons by script or by Finger, and then compares
 * what was paid with what was given: boxes, coins, offers that are left, props on the saved board.
 * Start comes before a popup is opened, because offers and board belong to the running event.
 * Tests that pay set the manners of the local store first and then initialise the purchases. A few
 * tests ask the rules directly and open nothing.
 */
#include "engine/render/Group.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/level/lost/LoseReward.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "services/store/LocalStore.h"
#include "tests/game/events/merge/MergeTest.h"

class MergePopupsTest : public MergeTest {
protected:
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    // One more second passes after the form is shown, so that a test does not tap while it is
    // still opening.
    void Open(const std::string& name)
    {
        GameManager::UI().ShowUIForm(name);
        ASSERT_TRUE(WaitUntil([&name] { return GameManager::UI().IsShown(name); }));
        Wait(1);
    }
};

TEST_F(MergePopupsTest, offers_are_taken_one_after_the_other)
{
    Start(MergeTheme::Lily);
    const int boxes = MergeModel::EnergyBoxes(), coins = Coins();
    // A copy keeps its places: offers[1] stays the second offer, whatever has been taken in the
    // meantime.
    const std::vector<DRMergeOffer> offers(MergeOffers::All().begin(), MergeOffers::All().end());
    EXPECT_EQ(MergeOffers::FreeNow(), 2);
    // An offer cannot be had before the one in front of it, even if it is free.
    EXPECT_FALSE(MergeOffers::TakeFree(offers[1]));
    Open("MergeOfferMenu_Lily");
    // The tap on Offer2 comes too early and gives nothing. Of the two quick taps on Offer1 only
    // the first counts: 5 boxes are added, and the second offer can still be taken afterwards for
    // its 25 coins.
    Play("tap Offer2/m_BuyButton; tap Offer1/m_BuyButton; tap Offer1/m_BuyButton; wait 2");
    EXPECT_EQ(MergeModel::EnergyBoxes(), boxes + 5);
    EXPECT_TRUE(MergeOffers::TakeFree(offers[1]));
    EXPECT_EQ(Coins(), coins + 25);
    EXPECT_FALSE(MergeOffers::TakeFree(offers[2])); // this one is sold

    const std::string bought = "MergeOffer 10001 4 3";
    PurchaseParts().GiveBesides("", bought);
    EXPECT_EQ(MergeOffers::Left().front().Id, 4);
    MergeManager::EndActivity();
    PurchaseParts().GiveBesides("", bought); // paid again, and confirmed when the event is over
    Start(MergeTheme::Ocean, 10002);         // none of it is lost
    // Both payments for the third offer count, 40 and 40, and the new event adds its 10. The 10
    // boxes of the first event and the 5 free ones have ended with it.
    EXPECT_EQ(GameManager::PlayerData().GetItemNum(TotalItemData::MergeEnergyBox), 40 + 40 + 10);
    EXPECT_EQ(MergeOffers::Left().front().Id, 1);
}

TEST_F(MergePopupsTest, packs_keep_their_price_for_an_event)
{
    Wait(0.1f);
    dynamic_cast<LocalStore&>(Store::Get()).manners.asks = false;
    GameManager::Purchase().Init();
    Start(MergeTheme::Ocean);
    Open("MergeOfferBoxMenu");
    const int boxes = MergeModel::EnergyBoxes();
    // The second pack is still locked, so its grey button is tapped first and must not get in the
    // way of buying the first.
    Play("tap Pack2/GrayBtn; wait 0.5; tap Pack1/GreenBtn");
    // 32 presses, a quarter of a second apart, last eight seconds. Even turns go to the locked
    // pack, odd ones to the pack that is being bought.
    for (int i = 0; i < 32; ++i) { // an impatient player neither keeps it locked nor pays twice
        Finger::Press(i % 2 ? "Pack1/GreenBtn" : "Pack2/GrayBtn");
        Wait(0.25f);
    }
    // One payment gives 30. A second one for the same pack would show here as more.
    EXPECT_EQ(MergeModel::EnergyBoxes(), boxes + 30);
    EXPECT_EQ(MergeModel::Instance().Data.curMergeOfferBoxProductIndex, 1);
    EXPECT_FALSE(GameManager::PlayerData().IsZeroBuyRank());
    Play("tap Pack2/GreenBtn; wait 8");
    EXPECT_EQ(MergeModel::EnergyBoxes(), boxes + 30 + 60);
    EXPECT_EQ(MergeModel::Instance().Data.curMergeOfferBoxProductIndex, 1);
}

TEST_F(MergePopupsTest, offers_are_paid_for_once_by_a_finger_that_never_rests)
{
    constexpr int Declined = 200; // taps, before there is money
    Wait(0.1f);
    LocalStore::Manners& store = dynamic_cast<LocalStore&>(Store::Get()).manners;
    store.asks = false;
    GameManager::Purchase().Init();
    Start(MergeTheme::Lily);
    Open("MergeOfferMenu_Lily");
    // The point is taken once, so each tap hits the same spot of the screen, whatever stands there
    // by then.
    const Vec2 button = Finger::MiddleOf(*engine.scene.Find("Offer1")->FindBelow("m_BuyButton"));
    // The limit of 1500 taps, 0.05 seconds apart, ends the loop after 75 seconds if an offer is
    // never sold. The first 200 taps are ten seconds of declined payments.
    for (int i = 0; i < 1500 && !MergeOffers::Left().empty(); ++i) {
        store.declines = i < Declined;
        Finger::Tap(button);
        Wait(0.05f);
    }
    EXPECT_TRUE(MergeOffers::Left().empty());
    // Only sold boxes are counted, not the 5 free ones. The three sold offers make 200, and any
    // offer paid twice would make more.
    EXPECT_EQ(MergeOffers::BoughtBoxes.Get(), 40 + 60 + 100);
}

TEST_F(MergePopupsTest, pack_that_is_paid_for_later_is_not_sold_again)
{
    Wait(0.1f);
    dynamic_cast<LocalStore&>(Store::Get()).manners = {.asks = false, .paysLater = true};
    GameManager::Purchase().Init();
    Start(MergeTheme::Ocean);
    Open("MergeOfferBoxMenu");
    const SceneObject& first = *engine.scene.Find("Pack1")->FindBelow("GreenBtn");
    Play("tap Pack1/GreenBtn; wait 1");
    // While the payment is open the pack keeps its button. It goes when the payment has been
    // confirmed during the player's absence.
    EXPECT_TRUE(first.IsActive());
    Play("away; wait 1");
    EXPECT_FALSE(first.IsActive());
}

TEST_F(MergePopupsTest, what_is_in_a_bubble_is_bought_free_or_bursts)
{
    Start(MergeTheme::Ocean);
    MergeModel::Instance().Data.currentMaxMergeStage = 5; // beyond the first guides
    // The first two squares each get a prop in a bubble: one will be bought, the other burst.
    Lay(*Board(5, 5), "10105/1 10104/1");
    Open("MergeMainMenu");
    const int coins = Coins();
    Play("tap Square_0; wait 0.5; tap m_CoinBuyButton; until MergeConfirmMenu; wait 0.5; "
         "tap MergeConfirmMenu/m_CoinBuyButton; gone MergeConfirmMenu");
    EXPECT_LT(Coins(), coins);
    // Reading the help and going back twice decides nothing, so the second bubble is still whole
    // afterwards.
    Play("tap Square_1; wait 0.5; tap m_PunctureButton; until MergeConfirmMenu; wait 0.5; "
         "tap MergeConfirmMenu/m_TipButton; until MergeHowToPlayMenu; wait 1; back; gone MergeHowToPlayMenu; back; "
         "gone MergeConfirmMenu");
    // The first 13 characters are the first two squares: 10105 has lost its "/1" by being bought,
    // 10104 still has it.
    EXPECT_EQ(Laid(*Saved()).substr(0, 13), "10105 10104/1");
    Play("tap Square_1; wait 0.5; tap m_PunctureButton; until MergeConfirmMenu; wait 0.5; "
         "tap MergeConfirmMenu/m_PopButton; gone MergeConfirmMenu");
    EXPECT_EQ(Laid(*Saved()).substr(0, 7), "10105 -");
}

// What it asks lies below the button that led there, and may come just as somebody taps again.
TEST_F(MergePopupsTest, two_quick_taps_on_a_bubbles_price_or_needle_decide_nothing)
{
    Start(MergeTheme::Ocean);
    MergeModel::Instance().Data.currentMaxMergeStage = 5; // beyond the first guides
    // 22 empty squares come first, so the bubble lies on Square_22, counted from zero: 4 * 5 + 2,
    // the middle of the lowest row.
    Lay(*Board(5, 5), "- - - - - - - - - - - - - - - - - - - - - - 10105/1");
    Open("MergeMainMenu");
    const int coins = Coins();
    // Resources come 0.6 seconds late, which leaves time for a second tap around the moment the
    // question appears. The value is static and has to be set back below.
    ResourceManager::Lateness = 0.6f;
    for (const char* button : {"m_CoinBuyButton", "m_PunctureButton"}) {
        Play("tap Square_22; wait 0.5");
        const Vec2 finger = Finger::MiddleOf(*engine.scene.Find("m_BubbleOperationBox")->FindBelow(button));
        Finger::Tap(finger);
        Play("until MergeConfirmMenu; wait 0.1");
        Finger::Tap(finger);
        // The question is still there a second after the second tap, so that tap has neither
        // confirmed nor closed it.
        Play("wait 1; until MergeConfirmMenu; back; gone MergeConfirmMenu");
    }
    ResourceManager::Lateness = 0;
    EXPECT_EQ(Coins(), coins);
    EXPECT_TRUE(Saved()->GetProp(10105, false)->AttachmentId());
}

TEST_F(MergePopupsTest, a_lost_level_takes_its_boxes_along)
{
    GameManager::PlayerData().SetNowLevel(21);
    EXPECT_TRUE(LoseReward::WhatIsLost().empty());
    Start(MergeTheme::Ocean);
    // ASSERT and not EXPECT, since front() of an empty list must not be reached.
    ASSERT_EQ(LoseReward::WhatIsLost().size(), 1);
    EXPECT_EQ(LoseReward::WhatIsLost().front().NumDisplay, "2");
}

TEST_F(MergePopupsTest, only_boxes_are_called_boxes)
{
    for (const DRMergeTheme& theme : MergeTables::Common<DRMergeTheme>().Rows) {
        // Each theme starts from nothing, without the event of the theme before it.
        MergeManager::Clear();
        Start(theme.Theme);
        // A row built by default holds the words about boxes. A theme that says something else has
        // words of its own.
        const bool saysBoxes = MergeManager::BoxWords().LoseReward == DRMergeBoxWords().LoseReward;
        EXPECT_EQ(saysBoxes, theme.Theme == MergeTheme::Ocean) << ToText(theme.Theme);
    }
}

TEST_F(MergePopupsTest, a_hint_over_the_board_is_soon_gone)
{
    Start(MergeTheme::Ocean);
    Open("MergeMainMenu");
    MergeMainMenuBase::Current()->ShowWeakHint("Merge.Board is full!");
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MergeWeakHintMenu"); }));
    Wait(0.9f);
    // The hint is still up after 0.9 seconds and gone after 1.2, so its time runs out between the
    // two.
    EXPECT_TRUE(GameManager::UI().IsShown("MergeWeakHintMenu"));
    Wait(0.3f);
    EXPECT_FALSE(GameManager::UI().IsShown("MergeWeakHintMenu"));
}

TEST_F(MergePopupsTest, a_hint_over_the_board_can_be_read_while_the_finger_goes_on_tapping)
{
    Start(MergeTheme::Ocean);
    Open("MergeMainMenu");
    // Ten hints, 0.15 seconds apart, take 1.5 seconds, longer than a single hint stays. The last
    // one must neither have faded nor be starting again from transparent.
    for (int tap = 0; tap < 10; ++tap) {
        MergeMainMenuBase::Current()->ShowWeakHint("Merge.Board is full!");
        Wait(0.15f);
    }
    EXPECT_GT(GameManager::UI().GetUIForm("MergeWeakHintMenu")->FindBelow("root")->Get<Group>()->Alpha(), 0.9f);
}

TEST_F(MergePopupsTest, what_marks_things_is_as_large_as_they_are)
{
    Start(MergeTheme::LoveGiftBattle); // it has small squares
    MergeModel::Instance().Data.currentMaxMergeStage = 5;
    Play("open MergeMainMenu_LoveGiftBattle; wait 1");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    // Two equal props lie side by side in row 3. The board is seven squares wide, so they are on 3
    // * 7 + 2 = 23 and on 24, and holding one over the other brings up both marks.
    for (int col : {2, 3})
        menu.Rules().GenerateProp(60101, *menu.Rules().GetSquare(3, col));
    Play("hold Square_23 Square_24; wait 0.5");
    for (const char* mark : {"m_SelectedBox", "PropCanMergeEffect"}) {
        ASSERT_TRUE(menu.FindBelow(mark)) << mark;
        // World scales are compared because marks and props may hang below different parents. The
        // measure is the prop on Square_24, which is not the one being held.
        EXPECT_FLOAT_EQ(menu.FindBelow(mark)->WorldScale().x,
                        menu.Rules().GetSquare(3, 3)->FilledProp->View->WorldScale().x)
            << mark;
    }
}
