#pragma once

#include "game/events/common/EventPeriod.h"

// Weeks of the mine that a calendar names. It needs none as long as each Monday begins a new one.
struct DTGoldCollectionScheduleData : Table<DTGoldCollectionScheduleData> {
    std::vector<EventPeriod> GoldCollectionSchedules;

    int GetNowActiveActivityID() const { return ActiveId(GoldCollectionSchedules); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(GoldCollectionSchedules); }

    FIELDS(DTGoldCollectionScheduleData, void, GoldCollectionSchedules)
};
