/*
 * Keeps the periods in which a climb runs, and looks up the id and the end of the active one in
 * the same rows.
 */
#pragma once

#include "game/events/common/EventPeriod.h"

// The months of the beanstalk.
struct DTClimbBeanstalkScheduleData : Table<DTClimbBeanstalkScheduleData> {
    std::vector<EventPeriod> ClimbBeanstalkScheduleDatas;

    int GetNowActiveActivityID() const { return ActiveId(ClimbBeanstalkScheduleDatas); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(ClimbBeanstalkScheduleDatas); }

    FIELDS(DTClimbBeanstalkScheduleData, void, ClimbBeanstalkScheduleDatas)
};
