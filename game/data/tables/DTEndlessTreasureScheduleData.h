/*
 * Holds the weeks of the endless chest as rows with start and end written as text. Rows of the
 * table and rows made at run time have the same form, so both are read by the same methods.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/Rows.h"
#include "game/data/tables/ScheduleTime.h"

struct EndlessTreasureScheduleData {
    int ActivityID = 0;
    std::string StartTime, EndTime;

    // The text is read again on each call, here and for the end.
    DateTime StartDateTime() const { return ReadScheduleTime(StartTime); }
    DateTime EndDateTime() const { return ReadScheduleTime(EndTime); }
    // The end itself still belongs to the event, as the comparison is strict.
    bool IsOver() const { return DateTime::Now() > EndDateTime(); }
    static EndlessTreasureScheduleData CreateRuntime(int activityId, DateTime startLocal, DateTime endLocal)
    {
        const char* pattern = "yyyy/MM/dd HH:mm:ss";
        // The values go in by position, so this depends on the fields standing as id, start, end.
        // The pattern stops at seconds, and smaller parts of the time are lost.
        return {activityId, startLocal.Format(pattern), endLocal.Format(pattern)};
    }

    FIELDS(EndlessTreasureScheduleData, void, ActivityID, StartTime, EndTime)
};

// The weeks of the endless chest. Without rows the calendar makes them.
struct DTEndlessTreasureScheduleData : Table<DTEndlessTreasureScheduleData> {
    std::vector<EndlessTreasureScheduleData> EndlessTreasureScheduleDatas;

    const EndlessTreasureScheduleData* GetEndlessDataByDateTimeNow() const
    {
        return FindActive(EndlessTreasureScheduleDatas);
    }
    const EndlessTreasureScheduleData* GetEndlessDataByActivityId(int activityId) const
    {
        // Finds a week whether or not it is running, and gives null for an unknown id.
        return FindRow(EndlessTreasureScheduleDatas, &EndlessTreasureScheduleData::ActivityID, activityId);
    }

    FIELDS(DTEndlessTreasureScheduleData, void, EndlessTreasureScheduleDatas)
};
