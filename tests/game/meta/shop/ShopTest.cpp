/*
 * Runs the coin shop inside the game and checks what it lists, what a purchase leaves behind and
 * when the caller is told. The fixture prepares the store and the purchase component, then each
 * test sets player data or drives the screens by script. Results are read from the callback passed
 * to CoinShop::Open, from player data and from the screens on show.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/meta/shop/CoinShop.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/ShopMenuManager.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "services/store/LocalStore.h"
#include "tests/GameUnderTest.h"

namespace {

// Joins the names in list order, each with a space behind it, so one comparison checks choice and
// order together.
std::string Listed(bool isUnfold)
{
    std::string names;
    for (const ShopPackageData& row : ShopMenuManager::GetShopPackagesData(isUnfold))
        names += row.ProductName + " ";
    return names;
}

class ShopTest : public GameUnderTest {
protected:
    ShopTest()
    {
        Wait(0.1f);
        dynamic_cast<LocalStore&>(Store::Get()).manners.asks = false;
        GameManager::Purchase().Init();
        Wait(0.1f);
    }
};

} // namespace

TEST_F(ShopTest, lists_what_suits_the_player)
{
    EXPECT_EQ(Listed(false), "SpecialOffer Bundle_1 Coins_1 Coins_2 Coins_3 ");
    EXPECT_EQ(Listed(true), "SpecialOffer Bundle_1 Bundle_2 Bundle_3 Coins_1 Coins_2 Coins_3 Coins_4 Coins_5 "
                            "Remove_Ads_New_Pro ");
    // The full list drops SpecialOffer and Remove_Ads_New_Pro, while the short one now offers
    // Bundle_2 in place of Bundle_1.
    GameManager::PlayerData().SetIsZeroBuyRank(false);
    GameManager::PlayerData().SetIsRemoveAds(true);
    GameManager::PlayerData().RecordEverBoughtSpecialOfferPack(true);
    EXPECT_EQ(Listed(false), "Bundle_2 Coins_1 Coins_2 Coins_3 ");
    EXPECT_EQ(Listed(true), "Bundle_1 Bundle_2 Bundle_3 Coins_1 Coins_2 Coins_3 Coins_4 Coins_5 ");
}

TEST_F(ShopTest, whoever_sent_the_player_hears_once_when_all_was_taken)
{
    int returns = 0;
    CoinShop::Open(CoinShop::FromLostLevel, [&returns] { ++returns; });
    Play("until ShopMenuManager; wait 1; tap SpecialOffer/buyButton; gone ShopMenuManager");
    EXPECT_EQ(returns, 0);
    EXPECT_TRUE(GameManager::PlayerData().GetEverBoughtSpecialOfferPack());
    Wait(4);
    // The prizes may still be on stage, and the caller hears nothing until they are through.
    if (RewardPanel* stage = RewardManager::Instance().GetRewardPanel())
        stage->Advance();
    EXPECT_TRUE(WaitUntil([&returns] { return returns > 0; }));
    CoinShop::Open(CoinShop::FromBoosters, [&returns] { ++returns; });
    Play(
        "until ShopMenuManager; wait 1; tap moreButton; wait 1; tap ShopMenuManager/closeButton; gone ShopMenuManager");
    // The count runs across both visits: one for the purchase, one for closing by hand.
    EXPECT_EQ(returns, 2);
}

// A lost level goes on counting down, and would take the thanks along.
TEST_F(ShopTest, whoever_sent_the_player_waits_until_the_thanks_were_read)
{
    bool isBack = false;
    CoinShop::Open(CoinShop::FromLostLevel, [&isBack] { isBack = true; });
    // The short list has no Remove_Ads_New_Pro, so moreButton must come first.
    Play("until ShopMenuManager; wait 1; drag Coins_1 0 900; wait 1; tap moreButton; wait 1; "
         "drag scrollRect 0 1900; wait 1; "
         "tap Remove_Ads_New_Pro/buyButton; until RemovePopupAdsBuySuccessMenu; wait 1");
    EXPECT_FALSE(isBack);
    Play("tap okButton; gone RemovePopupAdsBuySuccessMenu");
    EXPECT_TRUE(WaitUntil([&isBack] { return isBack; }));
}

TEST_F(ShopTest, stays_open_while_the_store_is_on_its_way)
{
    dynamic_cast<LocalStore&>(Store::Get()).manners.asks = true;
    CoinShop::Open(CoinShop::FromMap);
    Play("until ShopMenuManager; wait 1");
    // The delay outlasts the 0.2 seconds before closeButton is tapped, so that tap falls between
    // the purchase and its sheet.
    ResourceManager::Lateness = 0.5f;
    Play("tap Coins_1/buyButton; wait 0.2; tap ShopMenuManager/closeButton; until StorePurchaseSheet");
    ResourceManager::Lateness = 0;
    EXPECT_TRUE(GameManager::UI().IsShown("ShopMenuManager")) << "nobody would show what is bought";
}
