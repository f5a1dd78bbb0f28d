#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

struct ChristmasSmallTownScheduleDatas {
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(ChristmasSmallTownScheduleDatas, void, ActivityID, StartTime, EndTime)
};

// The winters of the little town.
struct DTChristmasSmallTownScheduleData : Table<DTChristmasSmallTownScheduleData> {
    std::vector<::ChristmasSmallTownScheduleDatas> ChristmasSmallTownScheduleDatas;

    FIELDS(DTChristmasSmallTownScheduleData, void, ChristmasSmallTownScheduleDatas)
};
