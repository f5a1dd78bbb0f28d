/*
 * Exercises the weekly gold collection, where gold fills one cart after another and full carts are
 * paid. The fixture puts the clock on a Sunday evening, a few hours before a week ends at
 * midnight. A week has to be opened before gold is added, and an opened one that is over blocks
 * the next until Settle() has paid it. Tests on the map prepare this state first and then start
 * the game, which books the prizes as its bar fills.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelID.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/events/progress/gold/DTGoldCollectionScheduleData.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

namespace {

const DateTime Sunday{2026, 3, 29, 20}; // the last evening of a week

class GoldCollectionTest : public GameUnderTest {
protected:
    GoldCollectionTest()
    {
        engine.clock.RunByHand(Sunday);
        GameManager::PlayerData().SetNowLevel(43);
    }
    static GoldCollectionModel& Gold() { return GoldCollectionModel::Now(); }
};

// A week that was not opened is replaced by itself, here by 5 April. The one opened then ends on
// the 6th but is still held on the 19th, and Settle() has to pay its 20 coins before the week that
// ends on 20 April can be opened.
TEST_F(GoldCollectionTest, a_week_that_nobody_opened_makes_room_and_an_open_one_waits_for_its_end)
{
    const int firstSet = Gold().Data.activityID;
    EXPECT_EQ(Gold().EndTime(), DateTime(2026, 3, 30));
    engine.clock.RunByHand(Sunday.AddDays(7));
    EXPECT_NE(Gold().Data.activityID, firstSet);
    Gold().Open();
    Gold().AddGold(9);

    engine.clock.RunByHand(Sunday.AddDays(21));
    EXPECT_TRUE(Gold().IsOver());
    EXPECT_FALSE(Gold().CanOpen());
    EXPECT_EQ(Gold().Settle(), (std::vector<ItemData>{{TotalItemData::Coin, 20}})) << "filled, and not yet paid";
    EXPECT_TRUE(Gold().CanOpen());
    EXPECT_EQ(Gold().Data.totalCollectNum, 0);
    EXPECT_EQ(Gold().EndTime(), DateTime(2026, 4, 20));
}

// The save says that two carts were paid, while its total of 1 is too small for that, as happens
// when the table asks for more than before. New gold must go into the third cart, so 2 added show
// as 2 there instead of filling paid carts again.
TEST_F(GoldCollectionTest, carts_that_were_paid_stay_full_when_they_have_grown_meanwhile)
{
    Gold().Open();
    Gold().Data.currentIndex = 3;
    Gold().Data.totalCollectNum = 1;
    Gold().AddGold(2);
    EXPECT_EQ(Gold().Carts().CountIn(3, Gold().Data.totalCollectNum), 2);
}

// Carts and bunches are counted from 1. An index of -3 or 0 in a save is raised to 1 on loading,
// before it is used to look anything up.
TEST_F(GoldCollectionTest, damaged_saves_name_no_cart_and_no_bunch_that_there_is_not)
{
    PlayerPrefsPro::SetModel(GoldCollectionModel::PrefName(), GoldCollectionData{.currentIndex = -3});
    PlayerPrefsPro::SetModel(CollectCloverModel::PrefName(), CollectCloverData{.CurrentIndex = 0});
    EXPECT_EQ(Gold().GetLocalModel().currentIndex, 1);
    EXPECT_EQ(CollectCloverModel::Now().GetLocalModel().CurrentIndex, 1);
}

TEST_F(GoldCollectionTest, a_calendar_may_name_its_weeks)
{
    DTGoldCollectionScheduleData calendar;
    // An empty calendar answers -1, which stands for no named week.
    EXPECT_EQ(calendar.GetNowActiveActivityID(), -1);
    // Sunday evening lies within this row, so its id is used, and the end is taken from the text
    // to the second instead of midnight after it.
    calendar.GoldCollectionSchedules = {{1, 100001, "2026/03/23 00:00:00", "2026/03/29 23:59:59"}};
    EXPECT_EQ(calendar.GetNowActiveActivityID(), 100001);
    EXPECT_EQ(calendar.GetNowActiveActivityEndTime(), DateTime(2026, 3, 29, 23, 59, 59));
}

TEST_F(GoldCollectionTest, nothing_begins_before_its_level)
{
    GameManager::PlayerData().SetNowLevel(40);
    EXPECT_FALSE(Gold().CanOpen());
    EXPECT_FALSE(Gold().IsRewardDue());
    EXPECT_EQ(Gold().EndTime(), DateTime(2026, 3, 30)) << "its button tells how long the week lasts";
}

TEST_F(GoldCollectionTest, the_first_level_holds_gold_also_beyond_the_last_drawn_one)
{
    // One level near the start and one far above, for which a board has to be picked. The board is
    // noted before the week opens, because opening must mark that very board as golden and not
    // pick another.
    for (const int level : {44, 444}) {
        GameManager::PlayerData().SetNowLevel(level);
        const int board = GameManager::PlayerData().RealLevel();
        EXPECT_FALSE(DTLevelID::Get().GetIsSpecialGoldTile(board)) << level;
        GameManager::UI().ShowUIForm("GoldCollectionStartPanel");
        EXPECT_TRUE(WaitUntil([] { return Gold().IsOpen(); }));
        EXPECT_TRUE(DTLevelID::Get().GetIsSpecialGoldTile(board)) << level;
        EXPECT_EQ(GameManager::PlayerData().RealLevel(), board) << "or the ones played last would soon come again";
        GameManager::UI().HideUIForm("GoldCollectionStartPanel");
        // Ends the opened week, so that the next round starts again with a board that holds no
        // gold.
        Gold().Settle();
        Wait(1);
    }
}

// The prizes are the player's when the bar begins to fill; whoever breaks off then has them all the same, once.
TEST_F(GoldCollectionTest, full_carts_are_paid_on_the_map)
{
    KeepMapQuiet();
    Gold().Open();
    Gold().AddGold(25);
    const int coins = GameManager::PlayerData().GetItemNum(TotalItemData::Coin);
    // Adds the coins in the account to those still waiting in the reward queue, so the sum is the
    // same whether or not they have been handed over yet.
    const auto owned = [] {
        return GameManager::PlayerData().GetItemNum(TotalItemData::Coin) +
               RewardManager::Instance().NeedGetRewardCount();
    };
    game.Start();
    // 25 gold fill two carts, so the index moves to 3. It does so when the prizes are booked,
    // before their panel is closed.
    ASSERT_TRUE(WaitUntil([] { return Gold().Data.currentIndex == 3; }));
    Play("until DefaultRewardPanel; wait 2; tap DefaultRewardPanel/blackBg");
    EXPECT_TRUE(WaitUntil([] { return GameManager::Process().Count() == 0; }));
    EXPECT_EQ(owned(), coins + 20);
    EXPECT_FALSE(Gold().IsRewardDue());
}

// What is opened over it would leave the bar on the map for good.
TEST_F(GoldCollectionTest, nothing_opens_over_the_bar_that_fills_after_a_start)
{
    KeepMapQuiet();
    Gold().Open();
    Gold().AddGold(5);
    game.Start();
    // The news is marked as seen when the bar starts to fill, so half a second later the tap falls
    // into the running animation. The queue must still run empty after the menu was opened and
    // closed.
    ASSERT_TRUE(WaitUntil([] { return !Gold().HasNews(); })) << "it begins to fill";
    Play("wait 0.5; tap GoldCollectionEntrance/button; until GoldCollectionMenu; tap closeButton; wait 1");
    EXPECT_EQ(GameManager::Process().Count(), 0);
}

TEST_F(GoldCollectionTest, its_screen_shows_one_cart_after_the_other)
{
    Gold().Open();
    game.Start();
    Play("cheat Quiet; until MapTopPanelManager; open GoldCollectionMenu; wait 0.5");
    // A set, since the order in which the rows lie in the scene does not matter here. If they all
    // showed the same cart, one number would be left.
    std::set<std::string> numbers;
    for (const Text* text : engine.scene.Find("scrollArea")->GetAllBelow<Text>(false))
        if (text->ThisObject().Name() == "indexText")
            numbers.insert(text->GetText());
    EXPECT_TRUE(numbers.contains("1") && numbers.contains("2") && numbers.contains("3"));
}

} // namespace
