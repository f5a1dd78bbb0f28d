/*
 * Holds the pinata periods from the table and answers which one is active now and when it ends.
 */
#pragma once

#include "game/events/common/EventPeriod.h"

// The days of the pinata.
struct DTPinataScheduleData : Table<DTPinataScheduleData> {
    std::vector<EventPeriod> PinataSchedules;

    int GetNowActiveActivityID() const { return ActiveId(PinataSchedules); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(PinataSchedules); }

    FIELDS(DTPinataScheduleData, void, PinataSchedules)
};
