/*
 * Plays purchases against the local store and checks what the player gets, what he is told and
 * what is on the screen. The fixture starts the shop and collects the answers to its purchases as
 * text; the tests change the store's manners to make it refuse, pay late, deliver several times or
 * not deliver. Late payments arrive through the store, by starting the shop again, or by calling
 * OnPurchaseSuccess directly at an awkward moment. Most expected sums follow from 1000 coins at
 * the start and 1500 for Coins_1. The last tests use the plain game fixture, because there the
 * shop must not have been started yet.
 */
#include "engine/device/Database.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/tables/DTProductID.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "services/Replies.h"
#include "services/ads/BannerAd.h"
#include "services/store/LocalStore.h"
#include "tests/GameUnderTest.h"

namespace {

using enum ProductNameType;

// The shop is started here, before the body of each test, with a short time to pay. Tests that
// call Init again therefore play a later start of the game on the same store.
class PurchaseTest : public GameUnderTest {
protected:
    PurchaseTest()
    {
        Wait(0.1f);
        store.manners.secondsToPay = 0.1f;
        GameManager::Purchase().Init();
        Wait(0.1f);
        log.Said();
    }

    void Buy(ProductNameType product)
    {
        // Both answers add a word and a space to the same text, so a purchase answered twice reads
        // "bought bought " and fails the comparison.
        GameManager::Purchase().BuyProduct(
            product, [this] { heard += "bought "; },
            [this](PurchaseFailureReason reason) { heard += ToText(reason) + " "; });
    }
    std::string Heard()
    {
        // Waits for the first answer and then half a second more, so that a second one would be
        // caught as well. The text is emptied on return, which lets one test compare several
        // purchases in turn.
        WaitUntil([this] { return !heard.empty(); });
        Wait(0.5f);
        return std::exchange(heard, {});
    }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }

    LocalStore& store = dynamic_cast<LocalStore&>(Store::Get());
    std::string heard;
};

} // namespace

TEST_F(PurchaseTest, gives_what_was_paid_for_and_ends_popup_ads)
{
    EXPECT_EQ(GameManager::Purchase().GetPrice(Coins_1), "$2.99");
    // A number that names no product gives an empty price instead of an error.
    EXPECT_EQ(GameManager::Purchase().GetPrice(static_cast<ProductNameType>(12)), "");
    log.Said();
    Buy(Coins_1);
    Play("wait 0.5; tap StorePurchaseSheet/BuyBtn");
    EXPECT_EQ(Heard(), "bought ");
    // 1000 at the start and 1500 for the product.
    EXPECT_EQ(Coins(), 2500);
    EXPECT_TRUE(GameManager::PlayerData().IsRemoveAds());
    EXPECT_FALSE(GameManager::PlayerData().IsZeroBuyRank());
    EXPECT_FALSE(GameManager::UI().IsShown("LoadingMenu"));
    Wait(2);
    EXPECT_EQ(*GameManager::CurState, "") << "who leaves the game now is reminded";
}

TEST_F(PurchaseTest, every_refusal_is_told_once)
{
    Buy(Coins_1);
    // Refused at once, while the first purchase stays open: the sheet cancelled below is still
    // that of Coins_1, and it gets its own answer.
    Buy(Coins_2); // the sheet is open already
    EXPECT_EQ(Heard(), "ExistingPurchasePending ");
    Play("wait 0.5; tap StorePurchaseSheet/CancelBtn");
    EXPECT_EQ(Heard(), "UserCancelled ");
    GameManager::UI().ShowUIForm("SpringPackMenu");
    // The tap on the background and the step back may together close no more than the sheet; the
    // menu under it has to stay.
    Play("until SpringPackMenu; wait 1; tap PaidBuy/BuyBtn; tap StorePurchaseSheet/bgButton; wait 0.5; "
         "back; gone StorePurchaseSheet; wait 1");
    EXPECT_TRUE(GameManager::UI().IsShown("SpringPackMenu"));
    Play("back; gone SpringPackMenu");
    store.manners.declines = true;
    Buy(Coins_1);
    Play("wait 0.5; tap StorePurchaseSheet/BuyBtn; wait 0.5; tap Declined/OkBtn");
    EXPECT_EQ(Heard(), "PaymentDeclined ");
    Play("offline");
    Buy(Coins_1);
    EXPECT_EQ(Heard(), "PurchasingUnavailable ");
    Play("online");
    // The store can be reached but does not reply. The 21 seconds leave the shop time to give up
    // by itself, after which the player must still get an answer.
    Replies::Get().SetMood("store", Replies::Mood::Silent);
    Buy(Coins_1);
    Wait(21);
    EXPECT_EQ(Heard(), "Unknown ");
    // None of the refused purchases has given or taken any coins.
    EXPECT_EQ(Coins(), 1000);
    log.Said();
}

TEST_F(PurchaseTest, a_banner_that_comes_meanwhile_leaves_the_way_out)
{
    Buy(Coins_1);
    Play("wait 0.5");
    const auto banner = std::make_shared<BannerAd>("ours", BannerAd::SizeForScreen());
    bool hasCome = false;
    // Set before Load, so the answer cannot come before somebody listens.
    banner->Loaded = [&hasCome] { hasCome = true; };
    banner->Load();
    ASSERT_TRUE(WaitUntil([&hasCome] { return hasCome; }));
    Play("tap StorePurchaseSheet/CancelBtn");
    EXPECT_EQ(Heard(), "UserCancelled ");
}

TEST_F(PurchaseTest, arrives_when_nobody_waits_for_it_any_more)
{
    // The bank must hold something, since this product pays out its contents: 1000 and 2000 make
    // the 3000 expected below, and the bank is back at 0.
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(2000);
    store.manners.asks = false;
    store.manners.paysLater = true;
    Buy(Coffer_Bank_1);
    EXPECT_EQ(Heard(), "ExistingPurchasePending ");
    // The second attempt gets the same answer and must not start a second payment; otherwise the
    // coins below could come twice.
    Buy(Coffer_Bank_1); // it is still on its way
    EXPECT_EQ(Heard(), "ExistingPurchasePending ");
    EXPECT_EQ(Coins(), 1000);
    GameManager::Purchase().Init(); // as after the next start
    Wait(0.5f);
    EXPECT_EQ(Coins(), 3000);
    EXPECT_EQ(PiggyBankModel::Instance().Data.PigTotalCoins, 0);
}

TEST_F(PurchaseTest, that_is_paid_while_the_game_lies_in_the_background_comes_when_the_player_is_back)
{
    store.manners.paysLater = true;
    // Carried along as a running sum: 1000 becomes 2500 after the ad, then 4000 and 5500 after the
    // two rounds of the loop.
    int coins = Coins();
    const auto buy = [this] {
        Buy(Coins_1);
        Play("wait 0.5; tap StorePurchaseSheet/BuyBtn; wait 0.5");
    };
    buy();
    Play("tap Pending/OkBtn; wait 3");
    RewardedAd::Ask("Test", nullptr, nullptr);
    // The payment falls into the time when the ad covers the game. The coins are counted only
    // after the ad has been closed.
    Play("until AdScreen; away 1; wait 4; tap AdScreen/Close_Btn; wait 0.5");
    EXPECT_EQ(Coins(), coins += 1500) << "many leave when an ad comes";

    // Whether the notice about the pending payment was closed or still lies on the screen must
    // make no difference to what arrives.
    for (const char* notice : {"tap Pending/OkBtn; wait 0.1", "until Pending/OkBtn"}) { // read, or still open
        buy();
        Play(notice);
        Play("away; wait 0.5");
        EXPECT_EQ(Coins(), coins += 1500) << notice;
    }
}

TEST_F(PurchaseTest, that_is_paid_for_later_is_no_longer_for_sale_where_the_player_still_stands)
{
    Play("cheat Level 41; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager; cheat PassBegins; cheat MergeEvent 14; cheat MergeProp 10103; wait 2");
    store.manners.asks = false;
    store.manners.paysLater = true;
    // offer is what has to vanish from the screen. button follows "tap " in the script and may
    // carry further steps after it, as the row for TilePassMainMenu does.
    struct Sale {
        const char *form, *offer, *button;
    };
    // All rows are played in one game, one after another, so each begins with what the rows above
    // have bought. Changing their order changes what is for sale.
    for (const Sale& sale : {Sale{"ShopMenuManager", "SpecialOffer", "SpecialOffer/buyButton"},
                             {"TilePassActivateMenu", "vipButton", "vipButton"},
                             {"TilePassMainMenu", "upgradeButton",
                              "upgradeButton; until superVIPButton; wait 1; tap superVIPButton; wait 1; back; wait 1"},
                             {"MergePassMenu_Halloween", "buyVIPBtn", "buyVIPBtn"},
                             {"RemoveAdsMenu", "buyButton", "buyButton"}}) {
        GameManager::PlayerData().SetIsRemoveAds(false); // the sale before has ended them
        Play(std::string("open ") + sale.form + "; wait 2; tap " + sale.button + "; wait 1");
        // As long as the payment is pending the offer must still be there; otherwise its absence
        // after the return would prove nothing.
        EXPECT_TRUE(engine.scene.Find(sale.offer));
        Play("away; wait 3");
        EXPECT_FALSE(engine.scene.Find(sale.offer)) << sale.form;
        Play("back; wait 5; back; wait 3");
    }
}

TEST_F(PurchaseTest, that_is_paid_for_later_is_home_before_anything_else_opens_also_on_a_slow_phone)
{
    Play("cheat Level 41; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    bool hasGoneOn = false;
    // Pack is shown before Next, which is why hasGoneOn tells whether the queue has moved on after
    // the offer was closed.
    GameManager::Process().Register("Pack", 1, [] { GameManager::Process().ShowUIForm("Pack", "CommonGiftMenu"); });
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    GameManager::Process().ExecuteProcess();
    store.manners.asks = false;
    store.manners.paysLater = true;
    Play("until CommonGiftMenu; wait 1; tap BuyBtn; wait 1; away");
    // Five long frames make 1.5 seconds of game time. The offer has to be closed by then, but the
    // queue must still be waiting for what was bought.
    for (int i = 0; i < 5; ++i)
        engine.Frame(0.3f); // it takes long to save what was bought
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGiftMenu"));
    EXPECT_FALSE(hasGoneOn);
}

TEST_F(PurchaseTest, that_comes_while_the_map_still_tells_its_news_is_shown_behind_them)
{
    Play("cheat Level 41; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager");
    GameManager::Process().Register("News", 0, [] { GameManager::Process().ShowUIForm("News", "ShopCancelMenu"); });
    store.manners.asks = false;
    store.manners.paysLater = true;
    Buy(Coins_1);
    // The payment comes during away, while the news is open. Only after the news has been closed
    // is the reward expected on the stage.
    Play("until ShopCancelMenu; wait 1; away; wait 1; back; gone ShopCancelMenu");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage)) << "the counter would still say 1000";
}

TEST_F(PurchaseTest, that_comes_late_is_shown_once_and_whole)
{
    Play("cheat Level 44; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager; cheat GoalsTaken; wait 2; open EarnMoreStarPanel; wait 2");
    // Static, and so valid for the whole game: it is set back to 0 below, so that only the first
    // reward loads late.
    ResourceManager::Lateness = 2; // a slow phone
    // Called directly, as if the store reported the purchase at this very moment, just before the
    // player taps on into the level.
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    Play("wait 0.5; tap Continue_Btn; wait 1");
    ResourceManager::Lateness = 0;
    Play("until PlinketPanel; until DefaultRewardPanel; wait 2; tap DefaultRewardPanel; gone DefaultRewardPanel; "
         "wait 4; cheat Win; until GameWellDonePanel; wait 3; tap HomeSmall_Btn; until MapTopPanelManager");
    // Makes sure that coins from the level are really in flight, so that the second purchase meets
    // rewards that are still being collected.
    EXPECT_TRUE(WaitUntil([] { return RewardManager::Instance().GettingRewardCount() > 0; }));
    GameManager::Purchase().OnPurchaseSuccess("Coins_1"); // while the level's coins fly
    Play("until DefaultRewardPanel; wait 2; tap DefaultRewardPanel; gone DefaultRewardPanel");
    // Nothing may be left over that was given but not shown.
    EXPECT_EQ(RewardManager::Instance().NeedGetRewardCount(), 0);
}

TEST_F(PurchaseTest, that_comes_as_the_player_hurries_into_the_next_level_is_shown_all_the_same)
{
    Play("cheat Level 44; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager; cheat GoalsTaken; wait 2; tap Level_Btn; until PlinketPanel; wait 4; cheat Win; "
         "until GameWellDonePanel; wait 3; tap HomeSmall_Btn; until MapTopPanelManager");
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    // The tap comes while the map is still showing what the level has brought, and the purchase
    // lies behind that.
    Play("wait 1; tap Level_Btn");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage)) << "the tap skips what the level has brought, and no more";
    Play("wait 2; tap DefaultRewardPanel; wait 5");
    // The second purchase arrives just before the level opens, so its stage is expected there and
    // not on the map.
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    Play("tap Level_Btn; until PlinketPanel");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage)) << "in the level";
}

TEST_F(PurchaseTest, that_comes_while_the_wheel_turns_leaves_the_prize_to_the_wheel)
{
    Play("cheat Level 41; cheat Quiet");
    game.Start();
    Play("until MapTopPanelManager; wait 1; open NormalTurntable; wait 2; tap FreeByDaliy_Btn; wait 1");
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    // The last step is the real check: the wheel must still show its own reward after the purchase
    // has been shown and tapped away.
    Play("until DefaultRewardPanel; wait 2; tap DefaultRewardPanel; until TurntableRewardPanel");
}

TEST_F(PurchaseTest, that_comes_with_the_start_is_home_before_the_map_tells_its_news)
{
    Play("cheat Level 41; cheat Quiet");
    store.manners.asks = false;
    store.manners.paysLater = true;
    Buy(Coins_1);
    // Waits for the answer that the payment is pending. The purchase is then outstanding before
    // the game starts, and arrives with the start.
    Heard();
    bool isTold = false;
    // Ends its own process, so that the queue of the map can go on after the news.
    const auto tell = [&isTold] {
        isTold = true;
        GameManager::Process().EndProcess("News");
    };
    const Registration news = ArrivalStep::All.Add(1000, "News", ArrivalStep{.play = tell, .afterStart = 50});
    game.Start();
    Play("until DefaultRewardPanel; wait 3");
    // First the prizes are up and the news has to be silent; after the tap below it has to follow
    // by itself.
    EXPECT_FALSE(isTold) << "over the prizes";
    Play("tap DefaultRewardPanel");
    EXPECT_TRUE(WaitUntil([&isTold] { return isTold; }));
}

TEST_F(PurchaseTest, that_comes_while_another_is_on_the_screen_closes_the_offer_against_ads_afterwards)
{
    store.manners.asks = false;
    store.manners.paysLater = true;
    Buy(Coins_1);
    Heard();
    // Back to the defaults, so the next purchase opens the sheet again while the first is still on
    // its way.
    store.manners = {};
    Play("open RemoveAdsMenu; wait 1; tap buyButton; until StorePurchaseSheet; wait 1; away; wait 1");
    // The first purchase has already ended popup ads, but closing the menu now would take away the
    // place where a sheet is open. Only after the cancelling does the menu that reports the
    // success come.
    EXPECT_TRUE(GameManager::UI().IsShown("RemoveAdsMenu")) << "the player is buying there";
    Play("tap StorePurchaseSheet/CancelBtn; until RemovePopupAdsBuySuccessMenu");
}

TEST_F(PurchaseTest, of_one_ticket_that_comes_while_another_is_on_the_screen_ends_the_sale_of_both)
{
    Play("cheat Level 41; cheat Quiet");
    game.Start();
    // The larger ticket is left pending, then the sheet for the smaller one is opened. The larger
    // is paid during away, so cancelling the smaller must not leave either for sale.
    Play("until MapTopPanelManager; cheat PassBegins; open TilePassActivateMenu; wait 1; store paysLater; "
         "tap superVIPButton; wait 1; tap StorePurchaseSheet/BuyBtn; tap Pending/OkBtn; wait 1; "
         "tap vipButton; until StorePurchaseSheet; wait 1; away; wait 1; tap StorePurchaseSheet/CancelBtn; wait 0.5");
    EXPECT_FALSE(GameManager::UI().IsShown("TilePassActivateMenu"));
}

TEST_F(PurchaseTest, is_given_once_though_it_is_delivered_twice)
{
    store.manners.asks = false;
    // Delivered three times and given once: 2500 coins, where giving it each time would make 5500.
    store.manners.deliveries = 3;
    Buy(Coins_1);
    EXPECT_EQ(Heard(), "bought ");
    EXPECT_EQ(Coins(), 2500);
}

TEST_F(PurchaseTest, comes_again_for_the_part_that_could_not_be_given)
{
    bool isBroken = true;
    // Adds 10 coins and then fails, so a part is broken off after it has already begun to give.
    const Registration besides = PurchaseParts::Grants.Add(0, "Coins_1", [&](const PurchaseExtra&) {
        RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 10);
        if (isBroken)
            throw std::runtime_error("broken");
    });
    store.manners.asks = false;
    Buy(Coins_1);
    EXPECT_EQ(Heard(), "Unknown ");
    // The first start still fails: the 1500 are there, but the 10 of the broken part must not be,
    // which makes 2500. After the repair the second start adds them, 2510, and the third finds
    // nothing left to give.
    for (const int coins : {2500, 2510, 2510}) {
        GameManager::Purchase().Init(); // as each start does
        Wait(0.5f);
        EXPECT_EQ(Coins(), coins);
        isBroken = false;
    }
    log.Said();
}

TEST_F(PurchaseTest, that_is_found_by_looking_for_it_is_there_when_the_player_hears_of_the_search)
{
    store.manners.asks = false;
    // The store takes the money but does not bring the product, so only the search can find it.
    store.manners.deliveries = 0;
    Buy(Coins_1);
    Wait(0.5f);
    bool isThere = false;
    GameManager::Purchase().OnRestorePurchaseButtonClick(
        [&](bool) { isThere = GameManager::PlayerData().IsRemoveAds(); });
    Wait(0.5f);
    EXPECT_TRUE(isThere);
}

TEST_F(PurchaseTest, receipts_outlive_the_saves)
{
    store.manners.asks = false;
    Buy(Remove_ads);
    EXPECT_EQ(Heard(), "bought ");
    // Only the player's own record is wiped; the receipt in the store remains, and both the button
    // and the next start have to find it.
    GameManager::PlayerData().SetIsRemoveAds(false); // as for a new player on this device
    std::string restored;
    GameManager::Purchase().OnRestorePurchaseButtonClick([&](bool isWell) { restored = isWell ? "well" : "failed"; });
    Wait(0.1f);
    EXPECT_EQ(restored, "well");
    EXPECT_TRUE(GameManager::PlayerData().IsRemoveAds());
    GameManager::PlayerData().SetIsRemoveAds(false);
    GameManager::Purchase().Init();
    Wait(0.5f);
    EXPECT_TRUE(GameManager::PlayerData().IsRemoveAds()) << "each start looks for them";
    // The product is already owned, so the store refuses a second sale instead of charging again.
    Buy(Remove_ads);
    EXPECT_EQ(Heard(), "DuplicateTransaction ");
    Play("offline");
    GameManager::Purchase().OnRestorePurchaseButtonClick([&](bool isWell) { restored = isWell ? "well" : "failed"; });
    Wait(0.1f);
    // The text still said "well" from the search before, so "failed" shows that this search was
    // answered too.
    EXPECT_EQ(restored, "failed");
}

// Uses the plain fixture, since PurchaseTest would already have started the shop with a line. Init
// is called once only; the price must appear on its own when the line is back.
TEST_F(GameUnderTest, whoever_starts_offline_sees_prices_as_soon_as_there_is_a_line)
{
    Play("offline; wait 0.1");
    GameManager::Purchase().Init();
    Wait(0.5f);
    EXPECT_EQ(GameManager::Purchase().GetPrice(Coins_1), "");
    Play("online; wait 0.5");
    EXPECT_EQ(GameManager::Purchase().GetPrice(Coins_1), "$2.99");
    log.Said();
}

TEST_F(GameUnderTest, whoever_loses_the_line_for_a_moment_at_the_start_sees_prices)
{
    GameManager::Purchase().Init();
    // The line goes right after Init, while the store may still be answering. Three seconds are
    // left for another attempt.
    Play("offline; wait 0.5; online; wait 3");
    EXPECT_EQ(GameManager::Purchase().GetPrice(Coins_1), "$2.99");
    log.Said();
}

TEST_F(GameUnderTest, earlier_purchases_are_looked_for_in_a_store_that_was_out_of_reach_at_the_start)
{
    Wait(0.1f);
    // A precondition: the search must be the thing that starts the store, so it may not have been
    // started before.
    ASSERT_FALSE(GameManager::Purchase().IsInitialized());
    std::string restored;
    GameManager::Purchase().OnRestorePurchaseButtonClick([&](bool isWell) { restored = isWell ? "well" : "failed"; });
    Wait(0.5f);
    EXPECT_EQ(restored, "well");
    EXPECT_TRUE(GameManager::Purchase().IsInitialized());
}

TEST_F(GameUnderTest, what_was_paid_for_while_the_store_was_out_of_reach_is_not_sold_again_as_it_comes)
{
    Wait(0.1f);
    PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(2000);
    // Writes a paid receipt directly into the store's database, as if left from an earlier game.
    // The connection is a temporary and is closed before the game goes on.
    Database(saves.path + "/receipts.db", std::chrono::seconds(1))
        .Run("INSERT INTO purchases VALUES ('order', ?, '', 'paid')", {DTProductID::Get().GetProductID(Coffer_Bank_1)});
    Play("open PiggyBankMenu; wait 2; tap BuyBtn");
    // Ten frames of 0.3 seconds let the store come up and deliver while the tap on BuyBtn is still
    // waiting for it. The tap must then end without a sheet: 1000 and the 2000 of the bank are
    // given once, and the menu is closed.
    for (int i = 0; i < 10; ++i)
        engine.Frame(0.3f); // on a slow phone it has not come yet when the store is there
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 3000);
    EXPECT_FALSE(GameManager::UI().IsShown("PiggyBankMenu"));
    EXPECT_FALSE(engine.scene.Find("StorePurchaseSheet")) << "the bank is empty now";
}

TEST_F(GameUnderTest, no_screen_makes_up_a_price_while_the_store_is_out_of_reach)
{
    GameManager::PlayerData().SetNowLevel(60);
    for (const char* form : {"RemoveAdsMenu", "RemovePopupAdsMenu", "PiggyBankMenu", "ShopMenuManager",
                             "EndlessChestPanel", "CommonGiftMenu_CircularThree", "FrogJumpMenu",
                             "FarmSudokuPlayLevelPanel", "TilePassActivateMenu", "TilePassLastChanceMenu"}) {
        Play(std::string("open ") + form + "; wait 0.5");
        // Goes through all texts below each menu. Prices of this store carry a dollar sign, as in
        // "$2.99", so one that shows up without a store has been made up by the menu.
        for (const Text* text : GameManager::UI().GetUIForm(form)->GetAllBelow<Text>())
            EXPECT_EQ(text->GetText().find('$'), std::string::npos) << form << ": " << text->GetText();
    }
}
