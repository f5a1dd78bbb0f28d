#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

struct ClimbBeanstalkScheduleDatas {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(ClimbBeanstalkScheduleDatas, void, ID, ActivityID, StartTime, EndTime)
};

// The months of the beanstalk.
struct DTClimbBeanstalkScheduleData : Table<DTClimbBeanstalkScheduleData> {
    std::vector<::ClimbBeanstalkScheduleDatas> ClimbBeanstalkScheduleDatas;

    int GetNowActiveActivityID() const { return ActiveId(ClimbBeanstalkScheduleDatas); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(ClimbBeanstalkScheduleDatas); }

    FIELDS(DTClimbBeanstalkScheduleData, void, ClimbBeanstalkScheduleDatas)
};
