#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <string>
#include <vector>

struct CollectCloverTaskDatas {
    int ID = 0;
    int Index = 0;
    TaskTarget Target = TaskTarget::None;
    int TargetNum = 0;
    std::string Reward, RewardNum;
    int TaskDay = 0;

    std::vector<TotalItemData> RewardTypeList() const { return Cells::Items(Cells::Numbers(Reward)); }
    std::vector<int> RewardNumList() const { return Cells::Numbers(RewardNum); }

    FIELDS(CollectCloverTaskDatas, void, ID, Index, Target, TargetNum, Reward, RewardNum, TaskDay)
};

// What the task bar on the map asks for, day by day. Without a choice all days count.
struct DTCollectCloverTaskData : Table<DTCollectCloverTaskData> {
    std::vector<::CollectCloverTaskDatas> CollectCloverTaskDatas;

    void FilterTaskDatas(int taskDay);
    const std::vector<::CollectCloverTaskDatas>& GetRecentCollectCloverTaskDatas();
    const ::CollectCloverTaskDatas* GetTaskDataByIndex(int index); // from 1
    int GetNeedCollectNum(int index);                              // up to that task
    int GetCurrentTaskIndex(int totalCollectNum);                  // -1: all are done

    FIELDS(DTCollectCloverTaskData, void, CollectCloverTaskDatas)

private:
    std::vector<::CollectCloverTaskDatas> recent;
};
