#pragma once

#include "game/events/common/EventPeriod.h"

// The days of the pinata.
struct DTPinataScheduleData : Table<DTPinataScheduleData> {
    std::vector<EventPeriod> PinataSchedules;

    FIELDS(DTPinataScheduleData, void, PinataSchedules)
};
