#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/tables/DataTableManager.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <string>
#include <vector>

struct ClimbBeanstalkTaskDatas {
    int64_t ID = -1;
    int ActivityID = 0;
    int PhaseID = 0;
    int Index = -1;
    TaskTarget Target = TaskTarget::CollectLadybug;
    int TargetNum = 0; // roses altogether
    std::string Reward, RewardNum;
    int ChestType = 0; // 0: the prize itself lies on the leaf

    std::vector<ItemData> Rewards() const;

    FIELDS(ClimbBeanstalkTaskDatas, void, ID, ActivityID, PhaseID, Index, Target, TargetNum, Reward, RewardNum,
           ChestType)
};

// The leaves of the beanstalk, from the ground up. It grows up to three times a month, each time with others.
struct DTClimbBeanstalkTaskData : Table<DTClimbBeanstalkTaskData> {
    std::vector<::ClimbBeanstalkTaskDatas> ClimbBeanstalkTaskDatas;

    std::vector<::ClimbBeanstalkTaskDatas> LeavesOf(int activityID, int phaseID) const;

    FIELDS(DTClimbBeanstalkTaskData, void, ClimbBeanstalkTaskDatas)
};
