/*
 * Pairs notification keys with a weekday and a time of day, and lets callers pick rows by day, by
 * exact moment or by key. The first two hand out copies in a new list, the last a pointer into the
 * table, which ends with the table's content.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/Rows.h"

#include <vector>

// What a notification is about. The names are part of its texts' keys.
ENUM(NotificationKey, None = 0, Plinket_Normal, Plinket_TurnTable, Plinket_PersonRank_StartOrOngoing,
     Plinket_PersonRank_Finished, Normal_RandomTerm_1 = 101, Normal_RandomTerm_2, Normal_RandomTerm_3,
     Normal_RandomTerm_4, Normal_RandomTerm_5, Normal_RandomTerm_6, Normal_RandomTerm_7, Normal_RandomTerm_8,
     Normal_RandomTerm_9, Normal_RandomTerm_10, Normal_RandomTerm_11, Normal_RandomTerm_12,
     TurnTable_RandomTerm_1 = 201, TurnTable_RandomTerm_2, PersonRank_Start = 301, PersonRank_OnGoing, Merge_1, Merge_2,
     Merge_3)

struct NotificationData {
    NotificationKey Key = NotificationKey::None;
    int DayOfWeek = 0; // 0 is Sunday
    int Hours = 0, Minutes = 0;

    FIELDS(NotificationData, void, Key, DayOfWeek, Hours, Minutes)
};

// When in the week the game may speak to those who are away.
struct DTNotificationData : Table<DTNotificationData> {
    std::vector<NotificationData> notificationData;

    // An empty list means that nothing is planned for the day.
    std::vector<NotificationData> GetNotificationData(int dayOfWeek) const
    {
        return SelectRows(notificationData, [=](const auto& row) { return row.DayOfWeek == dayOfWeek; });
    }
    // All three must match exactly, so a row for 9:30 is not found at 9:31.
    std::vector<NotificationData> GetNotificationData(int dayOfWeek, int hours, int minutes) const
    {
        return SelectRows(notificationData, [=](const auto& row) {
            return row.DayOfWeek == dayOfWeek && row.Hours == hours && row.Minutes == minutes;
        });
    }
    // Null when no row has the key.
    const NotificationData* GetNotificationData(NotificationKey key) const
    {
        return FindRow(notificationData, &NotificationData::Key, key);
    }

    FIELDS(DTNotificationData, void, notificationData)
};
