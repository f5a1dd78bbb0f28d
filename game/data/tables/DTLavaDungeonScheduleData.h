/*
 * Tells which lava dungeon is running and when one ends. The first two queries go by the present
 * time, the last by a given activity, running or not.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/Rows.h"
#include "game/data/tables/ScheduleTime.h"

struct LavaDungeonScheduleDatas {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;

    FIELDS(LavaDungeonScheduleDatas, void, ID, ActivityID, StartTime, EndTime)
};

// The days of the lava dungeon.
struct DTLavaDungeonScheduleData : Table<DTLavaDungeonScheduleData> {
    std::vector<::LavaDungeonScheduleDatas> LavaDungeonScheduleDatas;

    int GetNowActiveActivityID() const { return ActiveId(LavaDungeonScheduleDatas); }
    DateTime GetNowActiveActivityEndTime() const { return ActiveEnd(LavaDungeonScheduleDatas); }
    DateTime GetActiveEndTimeByActivityID(int id) const
    {
        // Searches by ActivityID, which is a separate number from the row's ID.
        const auto* row = FindRow(LavaDungeonScheduleDatas, &::LavaDungeonScheduleDatas::ActivityID, id);
        // An unknown activity gives Min, which compares as long past.
        return row ? ReadScheduleTime(row->EndTime) : DateTime::Min;
    }

    FIELDS(DTLavaDungeonScheduleData, void, LavaDungeonScheduleDatas)
};
