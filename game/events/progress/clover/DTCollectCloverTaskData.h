#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/events/common/Ladder.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <string>
#include <vector>

struct CollectCloverTaskDatas {
    int ID = 0;
    int Index = 0;
    TaskTarget Target = TaskTarget::CollectClover;
    int TargetNum = 0;
    std::string Reward, RewardNum;
    int TaskDay = 0; // how many days they are for: 4 within a week, 3 over a weekend

    FIELDS(CollectCloverTaskDatas, void, ID, Index, Target, TargetNum, Reward, RewardNum, TaskDay)
};

// How many clovers make a bunch, and what it brings.
struct DTCollectCloverTaskData : Table<DTCollectCloverTaskData> {
    std::vector<::CollectCloverTaskDatas> CollectCloverTaskDatas;

    Ladder BunchesOf(int taskDay) const; // when none are for so many days, those of the others

    FIELDS(DTCollectCloverTaskData, void, CollectCloverTaskDatas)
};
