#pragma once

#include "game/data/tables/Rows.h"
#include "game/events/common/EventPeriod.h"

// Runs over the lava on days that a calendar names. It needs none as long as three days a week have one.
struct DTLavaDungeonScheduleData : Table<DTLavaDungeonScheduleData> {
    std::vector<EventPeriod> LavaDungeonScheduleDatas;

    int GetNowActiveActivityID() const { return ActiveId(LavaDungeonScheduleDatas); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(LavaDungeonScheduleDatas); }
    DateTime GetActiveEndTimeByActivityID(int id) const // "never" when there is none
    {
        const EventPeriod* run = FindRow(LavaDungeonScheduleDatas, &EventPeriod::ActivityID, id);
        return run ? ReadScheduleTime(run->EndTime) : DateTime::Min;
    }

    FIELDS(DTLavaDungeonScheduleData, void, LavaDungeonScheduleDatas)
};
