/*
 * Holds the periods of the event; both getters pass the same list to shared helpers, so id and end
 * are looked up in the same rows.
 */
#pragma once

#include "game/events/common/EventPeriod.h"

// The winters of the little town.
struct DTChristmasSmallTownScheduleData : Table<DTChristmasSmallTownScheduleData> {
    std::vector<EventPeriod> ChristmasSmallTownScheduleDatas;

    int GetNowActiveActivityID() const { return ActiveId(ChristmasSmallTownScheduleDatas); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(ChristmasSmallTownScheduleDatas); }

    FIELDS(DTChristmasSmallTownScheduleData, void, ChristmasSmallTownScheduleDatas)
};
