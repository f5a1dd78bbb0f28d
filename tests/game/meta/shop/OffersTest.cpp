/*
 * Plays the offers of the shop as a player meets them, and checks coins, goods and what is on the
 * screen afterwards: the bank, packs with free parts, the chain of treasures and the entrances on
 * the map. A test typically sets the date or the store's manners, opens a menu, drives it with a
 * short script given to Play and compares totals. A new player has 1000 coins, which is why many
 * sums begin with that number. Late and repeated purchases come from the settings of LocalStore or
 * from direct calls.
 */
#include "engine/motion/Puppet.h"
#include "engine/scene/Layout.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/meta/shop/DisplayAreaBase.h"
#include "game/meta/shop/PackageDisplayArea.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/meta/shop/packs/GiftPackEntranceBase.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"
#include "game/meta/shop/packs/GiftPackSlot.h"
#include "game/progression/cards/CardModel.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/flying/FlyReward.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "services/store/LocalStore.h"
#include "tests/GameUnderTest.h"

#include <algorithm>
#include <gmock/gmock.h>

namespace {

using enum ProductNameType;

class OffersTest : public GameUnderTest {
protected:
    OffersTest()
    {
        Wait(0.1f);
        // The store then delivers without its purchase sheet; a test that wants the sheet sets the
        // manners back to their defaults.
        dynamic_cast<LocalStore&>(Store::Get()).manners.asks = false;
        GameManager::Purchase().Init();
        Wait(0.1f);
        GameManager::PlayerData().SetNowLevel(40);
    }

    void SetDate(DateTime local) { engine.clock.RunByHand(local); }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    static UIForm& Form(const std::string& name) { return *GameManager::UI().GetUIForm(name); }

    // Returns when the form is shown and has had a second to settle. A failed ASSERT leaves only
    // this function, so the test itself would run on without the form.
    void Open(const std::string& name, const Value& userData = {})
    {
        GameManager::UI().ShowUIForm(name, nullptr, nullptr, userData);
        ASSERT_TRUE(WaitUntil([&name] { return GameManager::UI().IsShown(name); }));
        Wait(1);
    }
    void TakeRewards()
    {
        Wait(4);
        RewardManager::Instance().GetRewardPanel()->Advance();
        Wait(4);
    }
};

} // namespace

TEST_F(OffersTest, the_bank_is_taken_home)
{
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(1300);
    // Opening the menu counts this in: 1300 + 200 make 1500, and with the first 1000 the player
    // ends at 2500.
    PiggyBankModel::Instance().Data.AddCoinByCurLevel = 200; // by a win that has not flown in yet
    Open("PiggyBankMenu");
    Wait(1);
    Play("tap BuyBtn; gone PiggyBankMenu");
    EXPECT_EQ(Coins(), 2500);
    EXPECT_EQ(PiggyBankModel::Instance().Data.PigLevel, 2);
}

TEST_F(OffersTest, the_bank_counts_every_coin_in_it)
{
    // Level 1 stops at 3000 coins, as the advertisement test shows, so 3900 need the level above
    // it.
    PiggyBankModel::Instance().Data.PigLevel = 2;
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(3900);
    Open("PiggyBankMenu");
    Wait(2);
    EXPECT_EQ(Form("PiggyBankMenu").FindBelow("TopCoinText")->Get<Text>()->GetText(), "3,900");
}

TEST_F(OffersTest, an_emptied_bank_is_not_sold_again)
{
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(1500);
    Open("PiggyBankMenu");
    Wait(1);
    // The late purchase pays out the 1500, and the menu has to close without a tap on BuyBtn.
    GameManager::Purchase().OnPurchaseSuccess("Coffer_Bank_1"); // an earlier one, late
    Play("gone PiggyBankMenu");
    EXPECT_EQ(Coins(), 2500);
}

TEST_F(OffersTest, a_full_bank_gives_a_handful_for_an_advertisement)
{
    // More than the bank takes: it is filled to 3000. The advertisement moves 150 of them to the
    // player, which leaves 2850 and makes 1150.
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(5000);
    Open("PiggyBankMenu");
    Play("tap AdsBtn; wait 5; tap AdScreen/Close_Btn; gone PiggyBankMenu");
    TakeRewards();
    Play("until PiggyBankMenu; wait 2");
    EXPECT_EQ(Coins(), 1150);
    EXPECT_EQ(PiggyBankModel::Instance().Data.PigTotalCoins, 2850);
    EXPECT_FALSE(Form("PiggyBankMenu").FindBelow("AdsBtn")->IsActive());
}

TEST_F(OffersTest, a_full_bank_says_so_when_its_advertisement_does_not_come)
{
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(5000);
    Open("PiggyBankMenu");
    Play("wait 1; offline; wait 0.2; tap AdsBtn; until WeakHintMenu");
}

TEST_F(OffersTest, nothing_else_opens_on_the_map_before_the_coins_of_the_bank_are_home)
{
    constexpr auto Step = ProcessType::ShowPiggyBankMenuProcess;
    bool hasGoneOn = false;
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(5000);
    // The larger number goes first, so Next runs only when the step of the bank is through. That
    // step is the one the map itself uses, found through ArrivalStep.
    GameManager::Process().Register(Step, 1, ArrivalStep::Find(Step)->play);
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    GameManager::Process().ExecuteProcess();
    Play("until PiggyBankMenu; wait 1; tap AdsBtn; wait 5; tap AdScreen/Close_Btn; gone PiggyBankMenu; wait 1");
    EXPECT_FALSE(hasGoneOn) << "they have just come out";
    TakeRewards();
    Play("until PiggyBankMenu; wait 2; tap BuyBtn; gone PiggyBankMenu; wait 0.5");
    EXPECT_FALSE(hasGoneOn) << "all of them are on their way";
    EXPECT_TRUE(WaitUntil([&hasGoneOn] { return hasGoneOn; }));
}

TEST_F(OffersTest, nothing_else_opens_on_the_map_before_a_pack_that_opened_by_itself_is_home)
{
    bool hasGoneOn = false;
    // The first argument is the name under which the step was registered, the second is the menu
    // to open.
    GameManager::Process().Register("Pack", 1, [] { GameManager::Process().ShowUIForm("Pack", "CommonGiftMenu"); });
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    GameManager::Process().ExecuteProcess();
    Play("until CommonGiftMenu; wait 1; tap BuyBtn; gone CommonGiftMenu; wait 1");
    EXPECT_FALSE(hasGoneOn);
    TakeRewards();
    EXPECT_TRUE(hasGoneOn);
}

TEST_F(OffersTest, a_pack_bought_twice_brings_its_free_parts_twice)
{
    const std::string note = "FreeParts SpringPackMenu 0 0 148";
    Open("SpringPackMenu");
    PurchaseParts().GiveBesides("", note);
    EXPECT_EQ(RewardManager::Instance().NeedGetRewardCount(), 0);
    PurchaseParts().GiveBesides("", note);
    // The free part of the first delivery was still untaken. One set now goes to the rewards and
    // one stays on the pack, so neither is lost.
    EXPECT_GT(RewardManager::Instance().NeedGetRewardCount(), 0);
    EXPECT_EQ(GiftPackPaidFreePersist("SpringPackMenu", 1).Unclaimed().size(), 1);
}

TEST_F(OffersTest, a_pack_that_arrives_late_is_sold_no_longer_on_the_open_screen)
{
    auto& store = dynamic_cast<LocalStore&>(Store::Get());
    // The order is taken, but nothing arrives until Restore is called.
    store.manners.deliveries = 0;
    Open("SpringPackMenu");
    Play("tap PaidBuy/BuyBtn");
    Wait(21); // the store says nothing, and nobody waits any more
    const SceneObject& buying = *Form("SpringPackMenu").FindBelow("PaidBuy");
    EXPECT_TRUE(buying.IsActive());
    // The menu is still open, so its own buying slot has to react: it goes away, and the free part
    // can be claimed. 1000 + 5000 + 1200 make 7200.
    store.Restore([](bool) {});
    Wait(1);
    EXPECT_FALSE(buying.IsActive());
    TakeRewards();
    Play("tap FreeClaimBtnA");
    TakeRewards();
    EXPECT_EQ(Coins(), 7200);
}

TEST_F(OffersTest, a_pack_that_arrives_late_comes_whole_to_who_no_longer_looks_at_it)
{
    // The payment comes through only at away, when the menu is gone. With nobody there to claim
    // it, the free 1200 is handed over together with the paid 1200.
    dynamic_cast<LocalStore&>(Store::Get()).manners.paysLater = true;
    Open("SummertidePackMenu");
    Play("tap PaidBuy/BuyBtn; wait 1; tap SummertidePackMenu/CloseBtn; gone SummertidePackMenu; away; wait 1");
    EXPECT_EQ(Coins(), 1000 + 1200 + 1200);
}

TEST_F(OffersTest, a_pack_that_arrives_late_opens_its_own_free_part_where_a_larger_one_is_for_sale_by_now)
{
    dynamic_cast<LocalStore&>(Store::Get()).manners.paysLater = true;
    Open("SummertidePackMenu");
    Play("tap PaidBuy/BuyBtn; wait 1; tap SummertidePackMenu/CloseBtn; gone SummertidePackMenu");
    // Changes what the reopened menu would offer. The free part must still be that of the pack
    // that was ordered, 1200 coins.
    GameManager::PlayerData().SetIsZeroBuyRank(false); // something else was bought meanwhile
    Open("SummertidePackMenu");
    Play("away; wait 1");
    EXPECT_FALSE(Form("SummertidePackMenu").FindBelow("PaidBuy")->IsActive());
    Play("tap FreeClaimBtn");
    TakeRewards();
    EXPECT_EQ(Coins(), 1000 + 1200 + 1200);
}

TEST_F(OffersTest, tiles_that_were_ordered_in_two_packs_come_once_and_then_as_coins)
{
    auto& manners = dynamic_cast<LocalStore&>(Store::Get()).manners;
    manners.paysLater = true;
    Open("ValentinePackMenu");
    Play("tap ValentinePackMenu/BuyBtn; wait 1; tap ValentinePackMenu/CloseBtn; gone ValentinePackMenu");
    manners.paysLater = false;
    Open("Valentine2024TwoColumnPackMenu");
    Play("tap Valentine2024TwoColumnPackMenu/BuyBtn; gone Valentine2024TwoColumnPackMenu");
    TakeRewards();
    EXPECT_EQ(Coins(), 1000 + 5000);
    EXPECT_TRUE(GameManager::PlayerData().IsOwnTileID(1002));
    // Now the first pack arrives. Its tiles are owned already, so coins come in their place and
    // the total grows by 3000.
    Play("away; wait 1");
    EXPECT_EQ(Coins(), 1000 + 5000 + 1500 + 1500);
}

TEST_F(OffersTest, what_is_paid_for_when_its_offer_has_just_ended_is_seen_all_the_same)
{
    auto& store = dynamic_cast<LocalStore&>(Store::Get());
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    store.manners.deliveries = 0; // the player takes out a card
    // The user data is the end of the offer, three seconds from now, so the menu closes by itself
    // while the purchase is still undelivered.
    Open("SpringPackMenu", DateTime::Now().AddSeconds(3));
    Play("tap PaidBuy/BuyBtn; gone SpringPackMenu; wait 10");
    store.Restore([](bool) {});
    // Coins are compared as soon as the stage is there: the paid 5000 and both free parts, 1200
    // and 2000, are credited without waiting for the show to end.
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
    EXPECT_EQ(Coins(), 1000 + 5000 + 1200 + 2000) << "with what comes for nothing";
}

TEST_F(OffersTest, treasures_are_opened_one_after_the_other)
{
    SetDate(DateTime(2026, 5, 4, 9)); // a Monday
    EndlessChestModel& model = EndlessChestModel::Instance();
    Open("EndlessChestPanel");
    // Treasures are named by their number twice. The first has not been opened, so this tap must
    // change nothing.
    Play("tap 2_2/RewardBtn; wait 0.5");
    EXPECT_EQ(model.Data.CurChestId, 1);
    Play("tap 1_1/RewardBtn; wait 5");
    EXPECT_EQ(model.Data.CurChestId, 2);
    EXPECT_EQ(Coins(), 1060);
    // Opens 2, 3 and 4 without a tap, for 70, 80 and 100 coins. The panel is then opened anew to
    // go on with the fifth.
    for (int i = 2; i < 5; ++i)
        EndlessChest::Open(i);
    Play("tap EndlessChestPanel/CloseBtn; gone EndlessChestPanel");
    Open("EndlessChestPanel");
    Play("tap 5_5/RewardBtn; wait 5"); // this one is sold
    EXPECT_EQ(model.Data.CurChestId, 6);
    EXPECT_EQ(Coins(), 1000 + 60 + 70 + 80 + 100 + 1200);
    // The sixth is free and holds 150. Received has the 1200 of the fifth and these 150, but not
    // the free coins that came before the purchase.
    EndlessChest::Open(6);
    EXPECT_EQ(ReceivedItemsModel::Instance().Data.Received[TotalItemType::Coin], 1200 + 150)
        << "a guest keeps it with the free one behind it";
}

TEST_F(OffersTest, a_treasure_costs_what_it_said_while_it_had_to_wait)
{
    const auto price = [this](const char* chest) {
        return engine.scene.Find(chest)->FindBelow("PriceText")->Get<Text>()->GetText();
    };
    SetDate(DateTime(2026, 5, 4, 9));
    for (int i = 1; i < 5; ++i)
        EndlessChest::Open(i);
    Open("EndlessChestPanel");
    const std::string announced = price("9_9");
    // The purchase can move the player to other prices, but what 9_9 already showed must stay. The
    // lambda returned a copy of the text, so announced keeps the old one.
    Play("tap 5_5/RewardBtn; until 11_11");
    EXPECT_EQ(price("9_9"), announced);
}

TEST_F(OffersTest, all_that_a_large_treasure_holds_is_seen)
{
    constexpr int Large = 13;
    SetDate(DateTime(2026, 5, 4, 9));
    for (int i = 1; i < Large; ++i)
        EndlessChest::Open(i);
    // The rewards of the first twelve are cleared away beforehand, so that the prizes counted
    // below are those of the thirteenth alone.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None, {.autoGetReward = true});
    Wait(4);
    Open("EndlessChestPanel");
    Play("tap 13_13/RewardBtn; wait 0.8");
    const SceneObject& screen = Form("EndlessChestPanel").ThisObject();
    const std::vector<FlyReward*> prizes = RewardManager::Instance().Prizes().GetAllBelow<FlyReward>();
    EXPECT_EQ(prizes.size(), 6u);
    // Local x is measured from the middle of the screen: on one 1000 wide the left edge is at
    // -500, and each prize must lie right of -400.
    for (const FlyReward* prize : prizes)
        EXPECT_GT(screen.ToLocal(prize->WorldPosition().XY()).x, -screen.Size().x / 2 + 100) << prize->RewardType().ID;
}

TEST_F(OffersTest, a_treasure_that_is_paid_for_while_it_is_ordered_again_makes_way_for_the_next_one)
{
    auto& store = dynamic_cast<LocalStore&>(Store::Get());
    SetDate(DateTime(2026, 5, 4, 9));
    for (int i = 1; i < 5; ++i)
        EndlessChest::Open(i);
    store.manners.paysLater = true;
    Open("EndlessChestPanel");
    Play("tap 5_5/RewardBtn; wait 1; tap EndlessChestPanel/CloseBtn; gone EndlessChestPanel");
    GameManager::PlayerData().SetIsZeroBuyRank(false); // whoever has bought something else since pays another price
    store.manners = {};
    Open("EndlessChestPanel");
    // With the defaults back, the sheet keeps the second order open while the first is paid at
    // away. The second is then cancelled, yet the chain must stand at 6 and the fifth be gone,
    // because the first order was enough.
    Play("tap 5_5/RewardBtn; until StorePurchaseSheet; wait 1; away; wait 1; tap StorePurchaseSheet/CancelBtn; wait 1");
    EXPECT_EQ(EndlessChestModel::Instance().Data.CurChestId, 6);
    EXPECT_FALSE(engine.scene.Find("5_5"));
}

TEST_F(OffersTest, free_treasures_are_given_when_the_week_ends)
{
    SetDate(DateTime(2026, 5, 4, 9));
    EndlessChestModel::Instance().RecordActivityId(EndlessChest::Period()->ActivityId);
    EndlessChest::Open(1); // 70, 80 and 100 coins follow for nothing
    EXPECT_FALSE(EndlessChest::IsOverdue());
    // The week ends on this Friday at 15:00. The free treasures behind the first are handed over
    // up to the fifth, which is sold, and the chain begins again at 1. The second Settle must add
    // nothing to the 1310 coins.
    SetDate(DateTime(2026, 5, 8, 15));
    ASSERT_TRUE(EndlessChest::IsOverdue());
    EndlessChest::Settle([] {});
    EndlessChest::Settle([] {});
    EXPECT_EQ(Coins(), 1000 + 60 + 70 + 80 + 100);
    EXPECT_EQ(EndlessChestModel::Instance().Data.CurChestId, 1);
}

TEST_F(OffersTest, a_week_of_treasures_that_has_ended_is_not_settled_on_the_way_into_a_level)
{
    LegacyRegistrar::SparesPopups = true;
    SetDate(DateTime(2026, 5, 8, 14));
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    EndlessChest::Open(1);
    Play("open PersonRankWelcomeMenu; wait 1");
    // The week runs out while the welcome menu is up. Going into the level must leave it overdue,
    // to be settled where the player sees the rewards.
    SetDate(DateTime(2026, 5, 8, 15));
    Play("wait 1; tap PersonRankWelcomeMenu/playButton; until PlinketPanel");
    EXPECT_TRUE(EndlessChest::IsOverdue()) << "nobody would have seen what it held";
}

TEST_F(OffersTest, a_week_of_treasures_that_ends_during_a_level_is_settled_behind_it)
{
    LegacyRegistrar::SparesPopups = true;
    SetDate(DateTime(2026, 5, 8, 14));
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    EndlessChest::Open(1);
    Play("tap Level_Btn; until PlinketPanel; offline");
    // Being overdue has to outlast the start of the next week: the reward panel comes after the
    // return to the map, and the chain is back at 1.
    SetDate(DateTime(2026, 5, 11, 10)); // the next one has begun
    ProcedureUtil::ProcedureGameToMap();
    Play("until EndlessChestRewardPanel");
    EXPECT_EQ(EndlessChestModel::Instance().Data.CurChestId, 1);
}

// The league ends at the same moment, and all buttons on the map are looked through.
TEST_F(OffersTest, free_treasures_are_given_to_who_stands_on_the_map_when_the_week_ends)
{
    SetDate(DateTime(2026, 5, 8, 14, 59));
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    EndlessChest::Open(1);
    // Nothing is opened or tapped after the clock has moved, so the map itself has to notice the
    // end of the week.
    engine.clock.Advance(TimeSpan::Minutes(1));
    EXPECT_TRUE(WaitUntil([] { return Coins() == 1000 + 60 + 70 + 80 + 100; }));
}

TEST_F(OffersTest, treasures_go_on_after_a_clock_that_was_days_ahead)
{
    for (const DateTime now : {DateTime(2026, 5, 8, 9), {2026, 5, 11, 9}, {2026, 5, 8, 10}, {2026, 5, 8, 11}}) {
        SetDate(now);
        EndlessChestModel::Instance().RecordActivityId(EndlessChest::Period()->ActivityId);
        EndlessChest::Settle([] {});
        // True in the first of the four rounds only. A 2 at the end therefore means that this one
        // opening outlived the jump to Monday and back to Friday.
        if (now.Hour() == 9 && now.Day() == 8)
            EndlessChest::Open(1);
    }
    EXPECT_EQ(EndlessChestModel::Instance().Data.CurChestId, 2);
}

TEST_F(OffersTest, a_treasure_that_comes_when_its_week_is_over_brings_the_free_ones_behind_it)
{
    // The chain stands at 1, so the fifth comes out of turn: 1200 are paid for, 150 and 100 follow
    // for nothing, and the chain does not move.
    EndlessChest::Open(5);
    EXPECT_EQ(Coins(), 1000 + 1200 + 150 + 100);
    EXPECT_EQ(EndlessChestModel::Instance().Data.CurChestId, 1);
}

TEST_F(OffersTest, what_comes_with_a_pack_can_be_taken_later_or_is_handed_out)
{
    // Reads the same stored state as the menu, for a pack with two free parts, so taps in the menu
    // show up in Unclaimed.
    GiftPackPaidFreePersist round("SpringPackMenu", 2);
    Open("SpringPackMenu");
    Play("tap FreeClaimBtnA; wait 0.5"); // not yet
    EXPECT_EQ(Coins(), 1000);
    Play("tap PaidBuy/BuyBtn");
    TakeRewards();
    EXPECT_EQ(Coins(), 6000);
    EXPECT_EQ(round.Unclaimed().size(), 2);
    Play("tap FreeClaimBtnA");
    TakeRewards();
    EXPECT_EQ(Coins(), 7200);
    EXPECT_THAT(round.Unclaimed(), testing::ElementsAre(Bundle_1));
    Play("tap SpringPackMenu/CloseBtn; gone SpringPackMenu");

    // Called twice to show that the part left over is given once: 7200 + 2000.
    GiftPackPaidFreePersist::HandOut("SpringPackMenu");
    GiftPackPaidFreePersist::HandOut("SpringPackMenu");
    GameManager::Process().ExecuteProcess();
    EXPECT_EQ(Coins(), 9200);
    EXPECT_EQ(round.Unclaimed().size(), 0);
    round.SetPaid(PackCustomer::Now(), {Coins_1, Coins_1});
    EXPECT_EQ(round.Unclaimed().size(), 2) << "the next one brings its own";
}

TEST_F(OffersTest, what_was_left_last_year_does_not_keep_this_years_offer_back)
{
    const GiftPackPaidFreePersist round("SpringPackMenu", 2);
    game.Start();
    SetDate(DateTime(2026, 4, 1, 12));
    Instantiate<GiftPackEntranceBase>("SpringPackEntrance", &GameManager::UI()).RefreshVisibility();
    // round is const, so SetPaid is called on a temporary copy. The state is stored outside the
    // object, and round sees it all the same.
    GiftPackPaidFreePersist(round).SetPaid(PackCustomer::Now(), {Coins_1, Coins_1});
    SetDate(DateTime(2027, 4, 1, 12));
    auto& entrance = Instantiate<GiftPackEntranceBase>("SpringPackEntrance", &GameManager::UI());
    entrance.RefreshVisibility();
    // Once the entrance was refreshed in 2027 and the queue has run, the paid mark of 2026 is
    // gone. The same steps must not remove a mark made in 2027.
    GameManager::Process().ExecuteProcess();
    EXPECT_FALSE(round.HasPaid());

    entrance.RefreshVisibility();
    GiftPackPaidFreePersist(round).SetPaid(PackCustomer::Now(), {Coins_1, Coins_1});
    entrance.RefreshVisibility();
    GameManager::Process().ExecuteProcess();
    EXPECT_TRUE(round.HasPaid()) << "that of this year stays";
}

TEST_F(OffersTest, three_packs_come_in_turn)
{
    Open("HarvestPackMenu");
    // The last digit says which pack is next: 0, 1, 2 and back to 0. The packs bring 2000, 5000
    // and 11000 coins.
    for (int next : {10001, 10002, 10000}) {
        Play("tap HarvestPackMenu/BuyBtn");
        TakeRewards();
        EXPECT_EQ(GameManager::PlayerData().CircularThreeGiftLevel(), next);
    }
    const Puppet& padlock = *Form("HarvestPackMenu").FindBelow("lockRigforms")->Get<Puppet>();
    EXPECT_GT(padlock.PartAlpha("lock"), 0) << "the first is on sale again, and the others wait";
    EXPECT_EQ(Coins(), 1000 + 2000 + 5000 + 11000);
}

TEST_F(OffersTest, three_packs_begin_with_the_first_each_year)
{
    // One pack is bought each year. If the turn did not begin anew, 2027 would end with the digit
    // 2.
    for (int year : {2026, 2027}) {
        SetDate(DateTime(year, 10, 1, 12));
        Open("HarvestPackMenu", DateTime(year, 11, 15));
        Play("tap HarvestPackMenu/BuyBtn");
        TakeRewards();
        EXPECT_EQ(GameManager::PlayerData().CircularThreeGiftLevel() % 10, 1) << "the second is next in " << year;
        Play("tap HarvestPackMenu/CloseBtn; gone HarvestPackMenu");
    }
}

TEST_F(OffersTest, an_offer_is_there_in_its_time)
{
    struct Case {
        const char* entrance;
        DateTime now;
        bool isThere;
    };
    // The cases stand at the edges: the spring pack begins on 20 March at 15:00 and ends on 31 May
    // at 15:00, whatever the year. The picnic runs from Friday 15:00 to the end of Sunday.
    for (const auto& [entrance, now, isThere] : {
             Case{"SpringPackEntrance", {2026, 3, 20, 14, 59}, false},
             Case{"SpringPackEntrance", {2026, 3, 20, 15}, true},
             Case{"SpringPackEntrance", {2026, 5, 31, 15, 1}, false},
             Case{"SpringPackEntrance", {2028, 5, 31, 14, 59}, true}, // every year
             Case{"WinterPackEntrance", {2028, 1, 10, 14, 59}, true},
             Case{"WinterPackEntrance", {2028, 1, 11}, false},
             Case{"Valentine2024PackEntrance", {2027, 2, 14}, true},
             Case{"WeekendPicnicGiftEntrance", {2026, 5, 8, 14, 59}, false}, // Friday
             Case{"WeekendPicnicGiftEntrance", {2026, 5, 8, 15}, true},
             Case{"WeekendPicnicGiftEntrance", {2026, 5, 10, 23, 59}, true}, // Sunday
             Case{"WeekendPicnicGiftEntrance", {2026, 5, 11, 0, 1}, false},
         })
        EXPECT_EQ(Instantiate<GiftPackEntranceBase>(entrance, &GameManager::UI()).IsInSchedule(now), isThere)
            << entrance << " " << now.ToText();

    const auto& spring = Instantiate<GiftPackEntranceBase>("SpringPackEntrance", &GameManager::UI());
    // The second argument counts days ahead of the start: two days before 20 March 15:00 is 18
    // March 15:00, so an hour earlier is too soon.
    EXPECT_TRUE(spring.ShouldKeepOnMap({2026, 3, 18, 15}, 2));
    EXPECT_FALSE(spring.ShouldKeepOnMap({2026, 3, 18, 14}, 2));
    EXPECT_TRUE(spring.ShouldKeepOnMap({2026, 5, 1}, 0));
}

TEST_F(OffersTest, an_offer_may_be_made_up_while_the_game_runs)
{
    game.Start();
    Play("until MapTopPanelManager");
    auto& entrance = Instantiate<GiftPackEntranceBase>("SpringPackEntrance", &GameManager::UI());
    entrance.OnInit({});
    const DateTime now = DateTime::Now();
    bool isOver = false;
    entrance.SetTimeOverEvent([&isOver] { isOver = true; });
    // Starts the two seconds, so the event is set before it. An entrance made for one pack is
    // pointed at the menu of another: its period comes from this call and not from its own
    // schedule.
    entrance.Configure("HarvestPackMenu", now, now.AddSeconds(2), 1, 3);
    EXPECT_TRUE(entrance.IsActive());
    EXPECT_TRUE(WaitUntil([&isOver] { return isOver; }));
    EXPECT_FALSE(entrance.IsActive());
}

TEST_F(OffersTest, an_area_shows_what_an_offer_holds)
{
    AddLayout("Things", R"(<DisplayAreaBase>
        <ShopItemSlot name="itemSlots"/><ShopItemSlot name="itemSlots"/><Text name="timeAreaText"/></DisplayAreaBase>)");
    auto& things = Instantiate<DisplayAreaBase>("Things");
    things.SetItemNum(TotalItemData::Coin, 500);
    things.RefreshLayout(true);
    // With true the list takes in inactive objects; the second slot is hidden, as there is only
    // one item, and must still be found.
    const std::vector<ShopItemSlot*> slots = things.GetAllBelow<ShopItemSlot>(true);
    EXPECT_TRUE(slots[0]->IsActive());
    EXPECT_FALSE(slots[1]->IsActive());
    // Hours are cut, not rounded: 119 minutes are 1h. Below 60 the minutes are shown.
    for (const auto& [minutes, words] : {std::pair(59, "59min"), std::pair(119, "1h")}) {
        things.SetTimeAreaText(minutes);
        EXPECT_EQ(things.Find("timeAreaText")->Get<Text>()->GetText(), words);
    }

    AddLayout("Package",
              R"(<PackageDisplayArea><ItemSlot name="itemSlots"/><ItemSlot name="itemSlots"/></PackageDisplayArea>)");
    auto& package = Instantiate<PackageDisplayArea>("Package");
    package.OnInit({{TotalItemData::Coin, 500}, {TotalItemData::Prop_Back, 2}});
    ASSERT_TRUE(package.GetItemSlot(TotalItemData::Prop_Back));
    EXPECT_EQ(package.GetItemSlot(TotalItemData::Prop_Back)->ItemNum(), 2);
    EXPECT_FALSE(package.GetItemSlot(TotalItemData::Prop_Grab));
}

TEST_F(OffersTest, a_pack_with_nothing_to_sell_holds_nobody_up)
{
    AddLayout("EmptyPackMenu", R"(<Object extends="GiftPackMenu_Single" sells=""/>)");
    AddLayout("BareRoundMenu", "<CommonGiftMenu_CircularThree/>");
    AddLayout("BarePicnicMenu", R"(<Object extends="WeekendPicnicGiftMenu" ProductNameTypes=""/>)");
    ProcessComponent& queue = GameManager::Process();
    for (const char* menu : {"EmptyPackMenu", "BareRoundMenu", "BarePicnicMenu"}) {
        queue.Register(menu, 0, [&queue, menu] { queue.ShowUIForm(menu, menu); });
        queue.ExecuteProcess();
        // The menu does not appear, so nobody could close it. The step has to leave the queue by
        // itself, or what stands behind it would wait.
        EXPECT_TRUE(WaitUntil([&queue] { return queue.Count() == 0; })) << menu;
        EXPECT_FALSE(GameManager::UI().IsShown(menu));
        EXPECT_THAT(log.Said(), testing::HasSubstr("商品信息不全"));
    }
}

TEST_F(OffersTest, cards_that_arrive_after_their_season_come_with_the_next_one)
{
    const auto packs = [] { return GameManager::PlayerData().GetItemNum(TotalItemData::CardPack2); };
    const ArrivalStep& step = *ArrivalStep::Find(ProcessType::BackPayCardPack);
    // A reference into the shared table, so the row of Coins_1 itself is rewritten. Items and Nums
    // go in pairs: 1500 of item 1, and 2 of item 22, the card packs that are counted above.
    ShopPackageData& package =
        *std::ranges::find(DTShopPackageData::Get().ShopPackageDatas, Coins_1, &ShopPackageData::Type);
    package.Items = "1,22";
    package.Nums = "1500,2";
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    EXPECT_EQ(packs(), 2);
    // No cards are being collected yet, so the packs are kept and the step that opens them is not
    // due.
    EXPECT_FALSE(step.isDue({}));

    SetDate(DateTime(2026, 4, 1));
    CardModel::Instance().Set(CardModel::Instance().Data.IsShowedStartPanel, true);
    ASSERT_TRUE(step.isDue({}));
    GameManager::Process().Register(ProcessType::BackPayCardPack, 0, step.play);
    GameManager::Process().ExecuteProcess();
    // At most 100 rounds of half a second, so a step that hangs fails at the count below instead
    // of running on forever.
    for (int i = 0; i < 100 && GameManager::Process().Count() > 0; ++i) {
        Wait(0.5f);
        BackKeyHandler::HandleBack(); // in place of every tap
    }
    EXPECT_EQ(GameManager::Process().Count(), 0);
    EXPECT_EQ(packs(), 0) << "both were opened";
    EXPECT_GT(CardModel::Instance().TotalCollectNum(), 0);
}

TEST_F(OffersTest, cards_are_in_a_summer_pack_as_long_as_they_are_collected)
{
    SetDate(DateTime(2026, 7, 15));
    const auto collect = [](bool is) { CardModel::Instance().Set(CardModel::Instance().Data.IsShowedStartPanel, is); };
    const auto freeCards = [] {
        const ProductNameType free = Form("SummertidePackMenu").GetBelow<GiftPackFreeSlot>(true)->Chosen();
        const std::vector<ItemData> items = DTShopPackageData::Get().GetShopPackageData(free)->GetItemDatas();
        return std::ranges::count_if(items, [](const ItemData& item) { return IsCardPack(item.type); });
    };
    collect(true);
    Open("SummertidePackMenu");
    EXPECT_EQ(freeCards(), 1);
    Play("tap PaidBuy/BuyBtn; wait 1");
    collect(false);
    // Closed and opened again so that the slot chooses anew: the pack is paid for already, but its
    // free part must not promise cards when none are collected.
    GameManager::UI().HideUIForm("SummertidePackMenu");
    Wait(1);
    Open("SummertidePackMenu");
    EXPECT_EQ(freeCards(), 0) << "none would be given";
}

TEST_F(OffersTest, an_offer_for_once_is_gone_when_all_of_it_was_taken)
{
    AddLayout("OnceMenu", R"(<Object extends="GiftPackMenu_OnePlusOne" isOnlyOnce="true"/>)");
    AddLayout("OnceEntrance", R"(<GiftPackEntranceBase extends="MapButton" PanelName="OnceMenu"/>)");
    game.Start();
    Play("until MapTopPanelManager; wait 4");
    auto& entrance = Instantiate<GiftPackEntranceBase>("OnceEntrance", &GameManager::UI());
    entrance.OnInit({});
    Open("OnceMenu");
    Play("tap OnceMenu/BuyBtn");
    TakeRewards();
    // The free part is still to be taken, so the entrance stays. It goes with the last part, and a
    // refresh must not bring it back.
    EXPECT_TRUE(entrance.IsActive());
    Play("tap FreeClaimBtn; gone OnceMenu");
    TakeRewards();
    EXPECT_FALSE(entrance.IsActive());
    entrance.RefreshVisibility();
    EXPECT_FALSE(entrance.IsActive());
    EXPECT_EQ(Coins(), 1000 + 3000 + 3000);
}

TEST_F(OffersTest, an_offer_brings_its_music_and_takes_it_along)
{
    // Asking has an effect: PlayMusic returns 0 if the track is already on and otherwise starts
    // it. After the second question the track is on again, so asking a third time would give
    // another answer.
    const auto plays = [](const char* music) { return SoundExtension::PlayMusic(music) == 0; }; // else it begins
    Open("WinterPackMenu");
    EXPECT_TRUE(plays("Christmas_Bgm"));
    Play("tap WinterPackMenu/CloseBtn; gone WinterPackMenu");
    EXPECT_FALSE(plays("Christmas_Bgm"));
}

// What is offered depends on the player, and so does what stands beside it.
TEST_F(OffersTest, the_dearer_of_two_packs_holds_more)
{
    const auto priceOf = [](const GiftPackBuySlot& slot) { return DTProductID::Get().GetData(slot.Chosen())->Price; };
    // True if one good in the dearer pack is not matched in the cheaper: 5000 coins against 3000,
    // or a booster the other lacks. One is enough, even if the rest is smaller.
    const auto holdsMore = [](const GiftPackBuySlot& dear, const GiftPackBuySlot& cheap) {
        const auto goodsOf = [](const GiftPackBuySlot& slot) {
            return DTShopPackageData::Get().GetShopPackageData(slot.Chosen())->GetItemDatas();
        };
        return std::ranges::any_of(goodsOf(dear), [others = goodsOf(cheap)](const ItemData& good) {
            return std::ranges::none_of(
                others, [&good](const ItemData& other) { return other.type == good.type && other.num >= good.num; });
        });
    };
    // Rounds without tiles come first, because the tiles are bought for the same player who plays
    // all rounds.
    for (const bool ownsTiles : {false, true})
        for (const bool isPayer : {false, true})
            for (const std::string menu : {"WinterPackMenu", "Valentine2024TwoColumnPackMenu"}) {
                GameManager::PlayerData().SetIsZeroBuyRank(!isPayer);
                if (ownsTiles)
                    for (const int tiles : {1001, 1002})
                        GameManager::PlayerData().BuyTileID(tiles);
                Open(menu);
                std::vector<GiftPackBuySlot*> packs = Form(menu).GetAllBelow<GiftPackBuySlot>();
                ASSERT_EQ(packs.size(), 2u);
                std::ranges::sort(packs, {}, [&](const GiftPackBuySlot* pack) { return priceOf(*pack); });
                EXPECT_TRUE(holdsMore(*packs.back(), *packs.front()))
                    << menu << ", payer: " << isPayer << ", owns the tiles: " << ownsTiles;
                Play("tap " + menu + "/CloseBtn; gone " + menu);
            }
}

// Against the same boosters for coins, and those out of the smallest purse.
TEST_F(OffersTest, the_help_before_a_hard_level_is_worth_what_it_says)
{
    constexpr double Rounding = 1.01;
    const double moneyForACoin = DTProductID::Get().GetData(Coins_1)->Price /
                                 DTShopPackageData::Get().GetShopPackageData(Coins_1)->GetItemDatas().front().num;
    PlayerDataComponent& player = GameManager::PlayerData();
    for (const TotalItemType booster : PlinketUtil::Boosters) {
        for (const TotalItemType other : PlinketUtil::Boosters)
            player.AddItemNum(other, 1);
        // Every booster was raised by one above, and this one is now used up. It is the only one
        // the player lacks, so the pack has to be the one for it.
        player.UseItem(booster, player.GetItemNum(booster));
        Open("SupportPackMenu");
        // Skips what stands before the first digit, and stod stops behind the number: x3 gives 3
        // and 80% gives 80. A text without a digit throws.
        const auto numberIn = [](const char* text) {
            const std::string& shown = Form("SupportPackMenu").FindBelow(text)->Get<Text>()->GetText();
            return std::stod(shown.substr(shown.find_first_of("0123456789")));
        };
        const double oneByOne = numberIn("propCountText") * PlinketUtil::GetPropPriceCoinNum(booster) * moneyForACoin;
        // With boosters worth 6 in money and a price of 2, the text may claim up to 303, which is
        // 300 and one percent for rounding.
        EXPECT_LE(numberIn("discountText"), Rounding * 100 * oneByOne / numberIn("PriceText")) << ToText(booster);
        Play("tap closeButton; gone SupportPackMenu");
    }
}
