#pragma once

#include "game/events/common/EventPeriod.h"

// The months of the beanstalk.
struct DTClimbBeanstalkScheduleData : Table<DTClimbBeanstalkScheduleData> {
    std::vector<EventPeriod> ClimbBeanstalkScheduleDatas;

    FIELDS(DTClimbBeanstalkScheduleData, void, ClimbBeanstalkScheduleDatas)
};
