#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

// When an event takes place: a row of the table that lists its times.
struct EventPeriod {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(EventPeriod, void, ID, ActivityID, StartTime, EndTime)
};
