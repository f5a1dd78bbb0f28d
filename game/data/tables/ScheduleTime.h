#pragma once

#include "engine/core/DateTime.h"

#include <string>
#include <vector>

// When something takes place, as a table writes it: "2026/03/01 15:00:00", local time, both ends included.
DateTime ReadScheduleTime(const std::string& text); // what cannot be read is logged, and never comes

// The first row that is on.
template <class Row> const Row* FindActive(const std::vector<Row>& rows, DateTime now = DateTime::Now())
{
    for (const Row& row : rows)
        if (ReadScheduleTime(row.StartTime) <= now && now <= ReadScheduleTime(row.EndTime))
            return &row;
    return nullptr;
}

template <class Row> int ActiveId(const std::vector<Row>& rows)
{
    const Row* row = FindActive(rows);
    return row ? row->ActivityID : -1;
}

template <class Row> DateTime ActiveEnd(const std::vector<Row>& rows)
{
    const Row* row = FindActive(rows);
    return row ? ReadScheduleTime(row->EndTime) : DateTime::Min;
}
