#include "game/events/seasonal/town/DTChristmasSmallTownTaskData.h"

#include "game/data/tables/Rows.h"

void DTChristmasSmallTownTaskData::FilterTaskDatas(int activityID)
{
    CurrentChristmasSmallTownTaskDatas =
        SelectRows(ChristmasSmallTownTaskDatas, [activityID](const auto& row) { return row.ActivityID == activityID; });
}

int DTChristmasSmallTownTaskData::GetTaskIndexById(int taskId) const
{
    for (size_t i = 0; i < CurrentChristmasSmallTownTaskDatas.size(); ++i)
        if (CurrentChristmasSmallTownTaskDatas[i].Index == taskId)
            return static_cast<int>(i);
    return -1;
}

const ChristmasSmallTownTaskDatas* DTChristmasSmallTownTaskData::GetChristmasSmallTownTaskDataById(int taskId) const
{
    const int index = GetTaskIndexById(taskId);
    return index < 0 ? nullptr : &CurrentChristmasSmallTownTaskDatas[static_cast<size_t>(index)];
}

bool DTChristmasSmallTownTaskData::CheckTaskIsLast(int taskId) const
{
    return !CurrentChristmasSmallTownTaskDatas.empty() && CurrentChristmasSmallTownTaskDatas.back().Index == taskId;
}
