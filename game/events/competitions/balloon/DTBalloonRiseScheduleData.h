#pragma once

#include "game/events/common/EventPeriod.h"

// Windows of the race that are set by hand: it opens on each of their days, and needs no great win elsewhere.
struct DTBalloonRiseScheduleData : Table<DTBalloonRiseScheduleData> {
    std::vector<EventPeriod> BalloonRiseSchedules;

    int GetNowActiveActivityID() const { return ActiveId(BalloonRiseSchedules); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(BalloonRiseSchedules); }

    FIELDS(DTBalloonRiseScheduleData, void, BalloonRiseSchedules)
};
