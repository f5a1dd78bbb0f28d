#pragma once

#include "engine/core/DateTime.h"

#include <optional>

// The week of Endless Treasure that is on.
struct EndlessTreasurePeriod {
    int ActivityId = 0;
    DateTime Start;
    DateTime End;
};

// When the events that follow the calendar take place. All moments are local, "never" is DateTime::Min, and an activity
// id of a day is its digits: 20260323.
namespace ActivityScheduleHelper {

inline constexpr int LastLegacyId = 19700100; // ids up to here count events instead of naming days

inline const DateTime TilePassScheduleAnchorLocal{2026, 3, 23, 15};
inline constexpr int TilePassPeriodDays = 21;
inline constexpr int TilePassActivityTemplateA = 100001;
inline constexpr int TilePassActivityTemplateB = 100002;
inline constexpr int GoldCollectionActivityTemplateA = 100001;
inline constexpr int GoldCollectionActivityTemplateB = 100002;
inline const DateTime WorldCupScheduleStartLocal{2026, 6, 22}; // and on the same days of all summers to come
inline const DateTime WorldCupScheduleEndLocal{2026, 7, 27};   // no longer on

// What runs now and lasts so many days cannot end that late: it has begun while the clock was ahead, and nobody should
// wait for its end. A day more may be a journey.
bool IsFromWrongClock(DateTime end, double days, DateTime now);

// A phone that has lost its time wakes up years ago. Then it is now that is wrong, and no event.
bool IsBeforeTheGame(DateTime now);

int IdOfDay(DateTime day);
std::optional<DateTime> DayOfId(int id); // none: it names no day

DateTime GetLocalDayEnd(DateTime moment);
DateTime GetLocalWeekMondayDate(DateTime moment);
DateTime NextWeekday(DateTime after, int weekday, int hour = 0); // later than "after"; 0 is Sunday
DateTime ClampBalloonRiseStageEndLocal(DateTime now, DateTime candidateEnd, DateTime windowEnd);

bool IsLavaCalendarDay(DateTime moment); // Monday, Wednesday, Friday
bool IsPkCalendarDay(DateTime moment);   // the others
int GetLavaActivityIdForLocalDate(DateTime moment);
int GetNowActiveLavaActivityId(DateTime moment); // -1 on other days
DateTime GetLavaActivityEndTimeForMoment(DateTime moment);
DateTime GetLavaDayEndFromActivityId(int activityId); // never, if the id is no day

std::optional<EndlessTreasurePeriod> GetEndlessTreasurePeriodOrNull(DateTime now); // Monday to Friday, 15:00
std::optional<EndlessTreasurePeriod> GetEndlessTreasurePeriodByActivityIdOrNull(int activityId);

DateTime GetTilePassNowActivePeriodEndTime(DateTime now);
bool TryGetTilePassPeriodEndMultiplier(DateTime periodEnd, int& n); // whether it ends the n-th period
int GetTilePassActivityIdForSavedPeriodEnd(DateTime periodEnd);
int GetTilePassActivityIdForNow(DateTime now);
int GetTilePassCurPeriodsIdByEndDateTime(DateTime periodEnd);

DateTime GetGoldCollectionNowActiveEndTime(DateTime now);
int GetGoldCollectionNowActiveActivityId(DateTime now);

bool IsWorldCupActivityOpen(DateTime now);
DateTime GetWorldCupNowActivePeriodEndTime(DateTime now);

} // namespace ActivityScheduleHelper
