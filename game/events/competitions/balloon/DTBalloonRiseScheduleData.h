#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

struct BalloonRiseSchedule {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(BalloonRiseSchedule, void, ID, ActivityID, StartTime, EndTime)
};

// Windows of the race that are set by hand. For now great wins alone open it.
struct DTBalloonRiseScheduleData : Table<DTBalloonRiseScheduleData> {
    std::vector<BalloonRiseSchedule> BalloonRiseSchedules;

    int GetNowActiveActivityID() const { return ActiveId(BalloonRiseSchedules); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(BalloonRiseSchedules); }

    FIELDS(DTBalloonRiseScheduleData, void, BalloonRiseSchedules)
};
