/*
 * Checks the winter town: hammers build stages, hammers used up count towards gifts, and a
 * season's end settles what is left. Most tests call the model and move the clock between winters;
 * the last ones go through the menus. Town() asks for the model anew at each use, so a change of
 * the clock takes effect with the next call. What one winter leaves to the next depends on where
 * the hammers came from.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/ScrollView.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/framework/Constant.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class ChristmasSmallTownTest : public GameUnderTest {
protected:
    // Sets a day within the season and the very level that unlocks the town, so that it is on from
    // the start.
    ChristmasSmallTownTest()
    {
        engine.clock.RunByHand(DateTime(2026, 12, 20, 9));
        GameManager::PlayerData().SetNowLevel(Constant::GameConfig::UnlockChristmasSmallTownLevel);
    }
    static ChristmasSmallTownModel& Town() { return ChristmasSmallTownModel::Now(); }
};

TEST_F(ChristmasSmallTownTest, hammers_build_and_what_is_too_much_for_one_gift_counts_for_the_next)
{
    EXPECT_TRUE(Town().IsOn());
    EXPECT_EQ(Town().HammerNum(), 10);
    // A false result alone could also come from a failed first call. No hammers left and stage 1
    // below show that the first call built and the second had nothing to spend.
    EXPECT_FALSE(Town().Build(4) && Town().Build(4)) << "the tower takes all of them";
    EXPECT_EQ(Town().HammerNum(), 0);
    EXPECT_EQ(Town().StageOf(4), 1);
    EXPECT_FALSE(Town().CheckCanDecorate_All());

    EXPECT_EQ(Town().TakeGift(), (std::vector<ItemData>{{TotalItemData::Coin, 50}}));
    // The tower used 10 hammers and the first gift takes 6 of them, so 4 count towards the second,
    // which takes 10.
    EXPECT_EQ(Town().Data.consumedHarmmerNum, 4);
    EXPECT_TRUE(Town().TakeGift().empty()) << "the second one takes ten";

    // 6 are missing to 10. With 5 hammers only the bakery's 4 can be used, which makes 8; with 6
    // the toy shop brings it to exactly 10.
    Town().AddHammer(5);
    EXPECT_FALSE(Town().CheckCanCompleteCurrentTask()) << "4 for the bakery";
    Town().AddHammer(1);
    EXPECT_TRUE(Town().CheckCanCompleteCurrentTask()) << "6 for the toy shop";
}

TEST_F(ChristmasSmallTownTest, its_first_day_is_no_wrong_clock_and_one_that_was_uses_up_no_winter)
{
    // A clock that is a year ahead opens the winter of 2027 first. Going back to 2026 and settling
    // it must leave 2027 playable.
    engine.clock.RunByHand(DateTime(2027, 12, 24));
    EXPECT_EQ(Town().Data.currentActivityId, 2027);
    for (const int year : {2026, 2027}) {
        engine.clock.RunByHand(DateTime(year, 12, 5, 0, 1));
        for (int look = 0; look < 2; ++look)
            EXPECT_EQ(Town().Data.currentActivityId, year);
        Town().Settle();
    }
}

TEST_F(ChristmasSmallTownTest, a_finished_town_has_paid_everything_and_needs_no_hammers)
{
    Town().AddHammer(1000);
    // Build returns false when a building takes no more, so the call in the condition does all the
    // work.
    for (int building = 0; building < ChristmasSmallTownModel::Buildings; ++building)
        while (Town().Build(building)) {
        }
    int gifts = 0;
    // Only gifts with something in them are counted, so an earned but empty one would leave the
    // sum short of Count().
    while (Town().IsGiftEarned())
        gifts += !Town().TakeGift().empty();
    EXPECT_EQ(gifts, Town().Gifts().Count());
    EXPECT_FALSE(Town().NeedsHammers());
    EXPECT_EQ(Town().GetTargetStateConsumeNum(0), -1);

    Play("open ChristmasSmallTownMainMenu; wait 0.5");
    EXPECT_FLOAT_EQ(Scene::Get().Find("scrollRect")->Get<ScrollView>()->NormalizedPosition().y, 1) << "from its top";
}

TEST_F(ChristmasSmallTownTest, the_farewell_pays_what_was_earned_once_also_when_the_clock_was_ahead)
{
    // Earns the first gift but leaves it untaken, so that Settle has something to pay.
    Town().Build(4);
    engine.clock.RunByHand(DateTime(2027, 1, 7));
    EXPECT_TRUE(Town().IsOver());
    // These 7 come after the end. They show again when the clock goes back into the season, but
    // not in the next winter, which begins with its own 10.
    Town().AddHammer(7);
    EXPECT_EQ(Town().Settle(), (std::vector<ItemData>{{TotalItemData::Coin, 50}}));
    EXPECT_EQ(Town().HammerNum(), 0);
    engine.clock.RunByHand(DateTime(2027, 1, 5));
    EXPECT_TRUE(Town().IsOn());
    EXPECT_EQ(Town().HammerNum(), 7);
    EXPECT_EQ(Town().StageOf(4), 1);
    engine.clock.RunByHand(DateTime(2027, 1, 7));
    EXPECT_TRUE(Town().Settle().empty());
    engine.clock.RunByHand(DateTime(2027, 12, 24));
    EXPECT_TRUE(Town().IsOn());
    EXPECT_EQ(Town().HammerNum(), 10);
}

TEST_F(ChristmasSmallTownTest, hammers_that_were_bought_and_come_too_late_are_good_for_the_next_winter)
{
    Wait(0.1f);
    GameManager::Purchase().OnPurchaseSuccess("XmasHammer_Package_Small");
    EXPECT_EQ(Town().HammerNum(), 50);
    engine.clock.RunByHand(DateTime(2027, 1, 7));
    GameManager::Purchase().OnPurchaseSuccess("XmasHammer_Package_Big");
    Town().Settle();
    // If this winter's 50 had been carried over as well, it would be 170.
    EXPECT_EQ(Town().HammerNum(), 120) << "the first were for this one";
}

TEST_F(ChristmasSmallTownTest, whom_it_does_not_invite_yet_it_shows_a_lock)
{
    // Replaces the level that the constructor has set.
    GameManager::PlayerData().SetNowLevel(41);
    game.Start();
    Play("cheat Quiet; until MapTopPanelManager; open ChristmasSmallTownWelcomeMenu; wait 1");
    EXPECT_TRUE(engine.scene.Find("lockButton"));
    EXPECT_FALSE(engine.scene.Find("goButton"));
}

// A won level brings hammers; one sees what they build, and the gift that it earns.
TEST_F(ChristmasSmallTownTest, grows_from_level_to_level)
{
    GameManager::PlayerData().SetNowLevel(41);
    game.Start();
    Play("cheat Quiet; until MapTopPanelManager; cheat Town; won");
    EXPECT_GT(Town().HammerNum(), 10);
    Play("open ChristmasSmallTownMainMenu; wait 1; tap Hammer0; wait 0.2");
    EXPECT_EQ(Town().StageOf(0), 1);
    Play("wait 8; tap Hammer1; until guideBtn; tap rewardButton; until DefaultRewardPanel");
    EXPECT_EQ(Town().Data.currentTaskId, 2);
    // The two builds used exactly the 6 hammers that the first gift takes, so nothing is left over
    // for the second.
    EXPECT_EQ(Town().Data.consumedHarmmerNum, 0);
}

} // namespace
