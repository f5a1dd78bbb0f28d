#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct ChristmasSmallTownTaskDatas {
    int ActivityID = 0;
    int Index = 0;
    int TargetNum = 0;
    std::string Reward, RewardNum;
    int ChestType = 0;

    std::vector<TotalItemData> RewardTypeList() const { return Cells::Items(Cells::Numbers(Reward)); }
    std::vector<int> RewardNumList() const { return Cells::Numbers(RewardNum); }

    FIELDS(ChristmasSmallTownTaskDatas, void, ActivityID, Index, TargetNum, Reward, RewardNum, ChestType)
};

// What the Christmas town asks for. The event chooses the tasks of its winter.
struct DTChristmasSmallTownTaskData : Table<DTChristmasSmallTownTaskData> {
    std::vector<::ChristmasSmallTownTaskDatas> ChristmasSmallTownTaskDatas;
    std::vector<::ChristmasSmallTownTaskDatas> CurrentChristmasSmallTownTaskDatas;

    void FilterTaskDatas(int activityID);
    int GetTaskIndexById(int taskId) const; // -1: none
    const ::ChristmasSmallTownTaskDatas* GetChristmasSmallTownTaskDataById(int taskId) const;
    bool CheckTaskIsLast(int taskId) const;

    FIELDS(DTChristmasSmallTownTaskData, void, ChristmasSmallTownTaskDatas)
};
