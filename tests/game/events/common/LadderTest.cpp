/*
 * Checks how a collected total climbs through stages, and that each stage passed pays its rewards
 * once.
 */
#include "game/events/common/Ladder.h"
#include "tests/game/PrintedItems.h"

#include <gtest/gtest.h>

namespace {

const ItemData Coins{TotalItemData::Coin, 20}, Shuffle{TotalItemData::Prop_ChangePos, 1};

TEST(Ladder, fills_one_stage_after_the_other_and_pays_each_once)
{
    const Ladder ladder({{10, {Coins}}, {20, {Shuffle}}, {30, {Coins, Shuffle}}});
    // Needs add up over the stages: the second is full at 10 + 20 = 30.
    EXPECT_EQ(ladder.GetNeedCollectNum(2), 30);
    EXPECT_EQ(ladder.GetNeedCollectNum(4), 0);

    int index = 1;
    EXPECT_TRUE(ladder.Climb(index, 9).empty());
    EXPECT_EQ(ladder.Climb(index, 10), std::vector{Coins});
    EXPECT_EQ(index, 2);
    // Of 17 collected, 10 went into the first stage.
    EXPECT_EQ(ladder.CountIn(index, 17), 7);
    // Fills both remaining stages at once, with equal items merged.
    EXPECT_EQ(ladder.Climb(index, 1000), (std::vector<ItemData>{{Shuffle.type, 2}, Coins}));
    EXPECT_EQ(index, 4);
    EXPECT_TRUE(ladder.Climb(index, 1000).empty());
    EXPECT_EQ(Ladder().CanReachIndex(5), 0);
}

} // namespace
