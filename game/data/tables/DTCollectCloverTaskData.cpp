/*
 * Chooses the tasks of a day and works out from a running total which one the player is at. The
 * queries all go through GetRecentCollectCloverTaskDatas, which falls back on the full table.
 */
#include "game/data/tables/DTCollectCloverTaskData.h"

#include "game/data/tables/Rows.h"

void DTCollectCloverTaskData::FilterTaskDatas(int taskDay)
{
    recent = SelectRows(CollectCloverTaskDatas, [taskDay](const auto& row) { return row.TaskDay == taskDay; });
}

const std::vector<CollectCloverTaskDatas>& DTCollectCloverTaskData::GetRecentCollectCloverTaskDatas()
{
    // Also holds for a day without rows: an empty choice looks the same as none.
    if (recent.empty())
        recent = CollectCloverTaskDatas;
    return recent;
}

const CollectCloverTaskDatas* DTCollectCloverTaskData::GetTaskDataByIndex(int index)
{
    const auto& tasks = GetRecentCollectCloverTaskDatas();
    // Counts places in the recent list, not the Index field.
    return index > 0 && index <= static_cast<int>(tasks.size()) ? &tasks[static_cast<size_t>(index - 1)] : nullptr;
}

int DTCollectCloverTaskData::GetNeedCollectNum(int index)
{
    int sum = 0;
    // One check of the highest index covers the lower ones, so the loop meets no null. An index
    // out of range gives 0.
    if (GetTaskDataByIndex(index))
        for (int i = 1; i <= index; ++i)
            sum += GetTaskDataByIndex(i)->TargetNum;
    return sum;
}

int DTCollectCloverTaskData::GetCurrentTaskIndex(int totalCollectNum)
{
    int sum = 0;
    // A sum just reached counts as done: with targets 5, 10 and 20, a total of 15 leads to the
    // third task.
    for (const ::CollectCloverTaskDatas& task : GetRecentCollectCloverTaskDatas())
        if ((sum += task.TargetNum) > totalCollectNum)
            return task.Index;
    return -1;
}
