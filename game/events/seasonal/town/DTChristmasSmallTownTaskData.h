#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/events/common/Ladder.h"

#include <string>
#include <vector>

struct ChristmasSmallTownTaskDatas {
    int ActivityID = 0;
    int Index = 0;
    int TargetNum = 0;
    std::string Reward, RewardNum;
    int ChestType = 0; // 1: a wooden one, 2: a golden one; 0: what it brings is to be seen

    FIELDS(ChristmasSmallTownTaskDatas, void, ActivityID, Index, TargetNum, Reward, RewardNum, ChestType)
};

// What hammers bring besides a building: a gift whenever so many have been used.
struct DTChristmasSmallTownTaskData : Table<DTChristmasSmallTownTaskData> {
    std::vector<::ChristmasSmallTownTaskDatas> ChristmasSmallTownTaskDatas;

    Ladder GiftsOf(int activityID) const;

    FIELDS(DTChristmasSmallTownTaskData, void, ChristmasSmallTownTaskDatas)
};
