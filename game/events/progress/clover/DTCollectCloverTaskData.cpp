#include "game/events/progress/clover/DTCollectCloverTaskData.h"

#include "game/data/tables/Cells.h"

Ladder DTCollectCloverTaskData::BunchesOf(int taskDay) const
{
    std::vector<RewardTask> bunches;
    for (const ::CollectCloverTaskDatas& row : CollectCloverTaskDatas)
        if (row.TaskDay == taskDay)
            bunches.push_back({row.TargetNum, Cells::Rewards(row.Reward, row.RewardNum)});
    return Ladder(std::move(bunches));
}
