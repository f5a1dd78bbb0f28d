#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "tests/game/events/common/WrongClock.h"

using CollectCloverTest = GameUnderTest;

TEST_F(CollectCloverTest, full_bunches_are_paid_once_and_each_half_of_a_week_begins_anew)
{
    const auto clovers = []() -> CollectCloverModel& { return CollectCloverModel::Now(); };
    engine.clock.RunByHand({2026, 5, 5, 10}); // a Tuesday
    const int first = clovers().Bunches().GetNeedCollectNum(1);
    clovers().AddClovers(first + 1);
    EXPECT_EQ(clovers().TakeRewards().size(), 1u);
    EXPECT_TRUE(clovers().TakeRewards().empty());
    const DateTime end = clovers().Data.EndDate;
    clovers().AddClovers(clovers().Bunches().GetNeedCollectNum(2));
    engine.clock.RunByHand(end.AddSeconds(1));
    EXPECT_FALSE(clovers().TakeRewards().empty()) << "nobody was there to see it";
    EXPECT_EQ(clovers().Data.TotalCollectNum, 0);
    EXPECT_GT(clovers().Data.EndDate, end);
}

TEST_F(CollectCloverTest, nothing_is_lost_with_a_phones_time)
{
    engine.clock.RunByHand({2026, 5, 5, 10});
    CollectCloverModel::Now().AddClovers(1);
    for (const DateTime now : {DateTime(1970, 1, 1, 0, 5), DateTime(2026, 5, 5, 11)}) {
        engine.clock.RunByHand(now);
        EXPECT_EQ(CollectCloverModel::Now().Data.TotalCollectNum, 1);
    }
}

INSTANTIATE_TEST_SUITE_P(Clover, WrongClock,
                         testing::Values(VisitedEvent{[] { return CollectCloverModel::Now().Data.EndDate; }, [] {}}));
