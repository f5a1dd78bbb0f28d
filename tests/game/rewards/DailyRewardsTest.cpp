/*
 * Plays through the daily gift and the greeting for players who come back, in the running game
 * with scripted taps. Prizes are checked by what the player owns, which has to change before the
 * box of the gift is open. An advertisement doubles the gift once; a panel that is covered or an
 * advertisement that comes late must not cost the player anything.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/DateModel.h"
#include "game/meta/decoration/area/DecorationBGDialogBubble.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/WelcomeBackTaskManager.h"
#include "game/rewards/daily/DaliyGiftPanel.h"
#include "game/rewards/slots/ShopItemSlot.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class DailyRewardsTest : public GameUnderTest {};

TEST_F(DailyRewardsTest, the_gift_is_drawn_by_weight)
{
    // The limit between 150 and 200 coins lies above 0.2 and not above 0.3.
    const std::pair<float, ItemData> draws[] = {{0, {TotalItemData::Coin, 150}},
                                                {0.2f, {TotalItemData::Coin, 150}},
                                                {0.3f, {TotalItemData::Coin, 200}},
                                                {0.5f, {TotalItemData::Prop_AddOneStep, 1}},
                                                {0.99f, {TotalItemData::Prop_Grab, 1}}};
    for (const auto& [chance, item] : draws)
        EXPECT_EQ(DaliyGiftPanel::Draw(chance), item) << chance;
}

TEST_F(DailyRewardsTest, the_gift_comes_once_a_day_and_is_kept_whatever_follows)
{
    // Counts the items of every type together, because the prize is drawn and its kind is not
    // known beforehand.
    const auto worth = [] {
        int sum = 0;
        for (TotalItemType type : AllOf<TotalItemType>())
            sum += GameManager::PlayerData().GetItemNum(type);
        return sum;
    };
    const int before = worth();
    GameManager::UI().ShowUIForm<DaliyGiftPanel>();
    Play("until DaliyGiftPanel; wait 1.5; tap DaliyGiftPanel/green");
    Wait(0.1f);
    const int after = worth();
    EXPECT_GT(after, before) << "before the box is open";
    EXPECT_FALSE(GameManager::PlayerData().IsShowDaliyGiftByToday());
    Play("tap DaliyGiftPanel/red; tap Double_Btn; wait 5; tap AdScreen/Close_Btn; until Collect_Btn");
    Play("offline; wait 0.2; online; wait 0.2"); // an advertisement is there again
    // The doubling has been used; a newly loaded advertisement must not offer it again.
    EXPECT_FALSE(GameManager::UI().GetUIForm("DaliyGiftPanel")->FindBelow("Double_Btn")->IsActive());
    Play("back; gone DaliyGiftPanel; wait 3");
    // With a first gain of 150 the total must be 300.
    EXPECT_EQ(worth() - before, 2 * (after - before)) << "once more for an advertisement";
}

TEST_F(DailyRewardsTest, a_gift_waits_for_the_advertisement_that_doubles_it)
{
    GameManager::UI().ShowUIForm<DaliyGiftPanel>();
    Play("until DaliyGiftPanel; wait 1.5; tap DaliyGiftPanel/green; until Double_Btn; wait 1");
    // The advertisement appears half a second late, so the tap on Collect_Btn after 0.2 seconds
    // falls into the gap.
    ResourceManager::Lateness = 0.5f;
    Play("tap Double_Btn; wait 0.2; tap Collect_Btn; until AdScreen; wait 5; tap AdScreen/Close_Btn; wait 1");
    ResourceManager::Lateness = 0;
    EXPECT_TRUE(GameManager::UI().IsShown("DaliyGiftPanel")) << "it would come for nothing";
}

TEST_F(DailyRewardsTest, a_gift_whose_box_was_covered_while_it_opened_can_be_collected)
{
    GameManager::UI().ShowUIForm<DaliyGiftPanel>();
    Play("until DaliyGiftPanel; wait 1.5; tap DaliyGiftPanel/green; wait 0.3; open ObjectivePanel; wait 1");
    GameManager::UI().HideUIForm("ObjectivePanel");
    Play("tap Collect_Btn; gone DaliyGiftPanel");
}

TEST_F(DailyRewardsTest, who_comes_back_in_need_is_greeted_once)
{
    int days = 0, greeted = 0;
    EXPECT_FALSE(WelcomeBackTaskManager::IsWelcomeBack(days)) << "a new player";
    // 8.5 days are counted as 8 whole ones, which get the gift for 7 days.
    DateModel::Instance().Data.LastLoginDate_WelcomeBack = DateTime::Now() - TimeSpan::Days(8.5);
    ASSERT_TRUE(WelcomeBackTaskManager::IsWelcomeBack(days));
    EXPECT_EQ(days, 8);
    EXPECT_EQ(WelcomeBackTaskManager::GetGiftType(days), CommonEventType::ReturnGiftPack_Claim_7D);

    const int coins = GameManager::PlayerData().CoinNum();
    // Below level 51 the callback still runs, but no coins come and the greeting is not used up:
    // the same call at level 51 pays, and after both the gain is 700 in all.
    WelcomeBackTaskManager::GetWelcomeBackReward(days, [&] { ++greeted; });
    EXPECT_EQ(greeted, 1) << "not before level 51";
    GameManager::PlayerData().SetNowLevel(51);
    WelcomeBackTaskManager::GetWelcomeBackReward(days, [&] { ++greeted; });
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 700);
    EXPECT_FALSE(WelcomeBackTaskManager::IsWelcomeBack(days));
}

TEST_F(DailyRewardsTest, who_comes_back_with_plenty_is_greeted_by_the_people_of_the_home)
{
    // The bubble belongs to a panel of the map, so the map has to be open first.
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    auto greeting = [] {
        return GameManager::UI().GetUIForm<MapDecorationBGPanel>()->GetBelow<DecorationBGDialogBubble>();
    };
    EXPECT_FALSE(greeting());
    WelcomeBackTaskManager::GetWelcomeBackReward(30, [] {});
    EXPECT_TRUE(greeting());
}

TEST(ShopItemSlot, groups_the_digits_of_coins)
{
    // Groups of three are counted from the right; a number below 1000 has no gap.
    EXPECT_EQ(ShopItemSlot::CoinText(999), "999");
    EXPECT_EQ(ShopItemSlot::CoinText(1500), "1 500");
    EXPECT_EQ(ShopItemSlot::CoinText(1000000), "1 000 000");
}
