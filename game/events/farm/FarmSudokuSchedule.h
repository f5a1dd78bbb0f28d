#pragma once

#include "engine/core/DateTime.h"

// The farm is open from each Saturday's first moment to the Sunday's last, as the player's clock shows them. A weekend
// is known by its Saturday: 20260307.
struct FarmSudokuSchedule {
    static constexpr int None = -1;

    static bool IsOpenWindow(DateTime now);
    static int GetActivityIdForMoment(DateTime moment); // of the weekend that runs, or was the last
    static DateTime GetEnd(int activityId);             // DateTime::Min: it is no weekend
    static bool IsValidWeekendActivityId(int activityId) { return GetEnd(activityId) != DateTime::Min; }
};
