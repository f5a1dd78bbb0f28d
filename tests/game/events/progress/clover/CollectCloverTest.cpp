/*
 * Checks that clovers pay for full bunches once, that a new period pays what the old one still
 * owed before it starts from nothing, and that a day missing in the table borrows its bunches. The
 * first test moves the clock over the model, the second fills a table by hand.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/events/progress/clover/DTCollectCloverTaskData.h"
#include "tests/GameUnderTest.h"

using CollectCloverTest = GameUnderTest;

TEST_F(CollectCloverTest, full_bunches_are_paid_once_and_each_half_of_a_week_begins_anew)
{
    const auto clovers = []() -> CollectCloverModel& { return CollectCloverModel::Now(); };
    engine.clock.RunByHand({2026, 5, 5, 10}); // a Tuesday
    const int first = clovers().Bunches().GetNeedCollectNum(1);
    // One clover more than the first bunch needs, so that a surplus must not bring a second
    // reward.
    clovers().AddClovers(first + 1);
    EXPECT_EQ(clovers().TakeRewards().size(), 1u);
    EXPECT_TRUE(clovers().TakeRewards().empty());
    // Copied before the clock moves, since the model holds the end of the new period afterwards.
    const DateTime end = clovers().Data.EndDate;
    clovers().AddClovers(clovers().Bunches().GetNeedCollectNum(2));
    // One second past the end: the second bunch filled before is still paid, and then the total is
    // back at 0 with a later end date.
    engine.clock.RunByHand(end.AddSeconds(1));
    EXPECT_FALSE(clovers().TakeRewards().empty()) << "nobody was there to see it";
    EXPECT_EQ(clovers().Data.TotalCollectNum, 0);
    EXPECT_GT(clovers().Data.EndDate, end);
    // A Monday at 15:00, exactly on the border between two periods. The clover has to be the first
    // of the new one, neither lost nor added to an old total.
    engine.clock.RunByHand({2026, 5, 11, 15}); // on the dot
    clovers().AddClovers(1);
    EXPECT_EQ(clovers().Data.TotalCollectNum, 1);
}

// With rows for day 3 alone, day 4 gets its 6; as soon as day 4 has a row, its own 9 goes first.
TEST_F(CollectCloverTest, days_without_bunches_of_their_own_take_those_of_the_others)
{
    DTCollectCloverTaskData table;
    table.CollectCloverTaskDatas = {{.Index = 1, .TargetNum = 6, .TaskDay = 3}};
    EXPECT_EQ(table.BunchesOf(4).GetNeedCollectNum(1), 6);
    table.CollectCloverTaskDatas.push_back({.Index = 1, .TargetNum = 9, .TaskDay = 4});
    EXPECT_EQ(table.BunchesOf(4).GetNeedCollectNum(1), 9);
}
