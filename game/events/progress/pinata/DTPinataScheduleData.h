#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

struct PinataSchedule {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(PinataSchedule, void, ID, ActivityID, StartTime, EndTime)
};

// The days of the pinata.
struct DTPinataScheduleData : Table<DTPinataScheduleData> {
    std::vector<PinataSchedule> PinataSchedules;

    int GetNowActiveActivityID() const { return ActiveId(PinataSchedules); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(PinataSchedules); }

    FIELDS(DTPinataScheduleData, void, PinataSchedules)
};
