#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/events/common/Ladder.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <string>
#include <vector>

struct PinataStage {
    int ActivityID = 0;
    int Index = 0;
    int PinataType = 0; // 1 donkey, 2 star, 3 heart, 4 sun
    TaskTarget Target = TaskTarget::CollectPinataBat;
    int TargetNum = 0;
    std::string Reward, RewardNum;

    int StageID() const { return ActivityID * 100 + Index; } // like no other

    FIELDS(PinataStage, void, ActivityID, Index, PinataType, Target, TargetNum, Reward, RewardNum)
};

// The piñatas of each party: how many sticks it takes to smash one, and what is inside.
struct DTPinataTaskData : Table<DTPinataTaskData> {
    std::vector<PinataStage> PinataStages;

    Ladder PinatasOf(int activityID) const;
    int GetPinataType(int activityID, int index) const;

    FIELDS(DTPinataTaskData, void, PinataStages)
};
