/*
 * Builds the ladder of bunches for a run of so many days from the table's rows, in their order.
 */
#include "game/events/progress/clover/DTCollectCloverTaskData.h"

#include "game/data/tables/Cells.h"

#include <algorithm>

Ladder DTCollectCloverTaskData::BunchesOf(int taskDay) const
{
    const bool hasOwn = std::ranges::find(CollectCloverTaskDatas, taskDay, &::CollectCloverTaskDatas::TaskDay) !=
                        CollectCloverTaskDatas.end();
    std::vector<RewardTask> bunches;
    // If no row has a TaskDay of 3, a weekend run gets all rows.
    for (const ::CollectCloverTaskDatas& row : CollectCloverTaskDatas)
        if (row.TaskDay == taskDay || !hasOwn)
            bunches.push_back({row.TargetNum, Cells::Rewards(row.Reward, row.RewardNum)});
    return Ladder(std::move(bunches));
}
