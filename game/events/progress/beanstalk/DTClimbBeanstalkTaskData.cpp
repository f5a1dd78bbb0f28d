/*
 * Turns rows of the climb table into what the event needs: the prizes of one leaf, and the leaves
 * of one climb in growing order.
 */
#include "game/events/progress/beanstalk/DTClimbBeanstalkTaskData.h"

#include "game/data/tables/Cells.h"
#include "game/data/tables/Rows.h"
#include "game/events/common/ChristmasTown.h"

#include <algorithm>

std::vector<ItemData> ClimbBeanstalkTaskDatas::Rewards() const
{
    constexpr int CoinsForAHammer = 10;
    std::vector<ItemData> rewards = Cells::Rewards(Reward, RewardNum);
    // Once the Christmas town is done, hammers are paid out as coins: 3 hammers become 30 coins.
    // Other prizes stay as they are.
    if (ChristmasTown::IsDone())
        for (ItemData& reward : rewards)
            if (reward.type == TotalItemData::ChristmasHammer)
                reward = {TotalItemData::Coin, reward.num * CoinsForAHammer};
    return rewards;
}

std::vector<ClimbBeanstalkTaskDatas> DTClimbBeanstalkTaskData::LeavesOf(int activityID, int phaseID) const
{
    auto leaves = SelectRows(ClimbBeanstalkTaskDatas, [=](const ::ClimbBeanstalkTaskDatas& row) {
        return row.ActivityID == activityID && row.PhaseID == phaseID;
    });
    // Callers get the lowest target first, whatever the order of the rows in the table.
    std::ranges::sort(leaves, {}, &ClimbBeanstalkTaskDatas::TargetNum);
    return leaves;
}
