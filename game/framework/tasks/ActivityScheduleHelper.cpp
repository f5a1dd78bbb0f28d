/*
 * Works out from a given moment which calendar events run, until when and under which id. It keeps
 * no state and does not read the clock, so the same input gives the same answer. Day ids rest on
 * IdOfDay and DayOfId, weekly events on NextWeekday, and the tile pass counts its periods from a
 * fixed anchor.
 */
#include "game/framework/tasks/ActivityScheduleHelper.h"

#include <algorithm>

namespace {

constexpr int LastTilePassPeriod = 4999;

} // namespace

namespace ActivityScheduleHelper {

int IdOfDay(DateTime day)
{
    return day.Year() * 10000 + day.Month() * 100 + day.Day();
}

std::optional<DateTime> DayOfId(int id)
{
    // 20260323 gives 2026, 3 and 23.
    const int year = id / 10000, month = id / 100 % 100, day = id % 100;
    // The month is tested before DaysInMonth is asked about it. 20260230 names no day, as that
    // February has 28.
    if (id <= LastLegacyId || year > 9999 || month < 1 || month > 12 || day < 1 ||
        day > DateTime::DaysInMonth(year, month))
        return std::nullopt;
    return DateTime(year, month, day);
}

bool IsFromWrongClock(DateTime end, double days, DateTime now)
{
    // With days at 3, an end 4 days ahead is still believed and a later one is not.
    return end > now.AddDays(days + 1);
}

bool IsBeforeTheGame(DateTime now)
{
    return now < DateTime(2025, 1, 1);
}

DateTime GetLocalDayEnd(DateTime moment)
{
    return moment.Date().AddDays(1);
}

DateTime GetLocalWeekMondayDate(DateTime moment)
{
    // NextWeekday is strictly later, so on a Monday, even at midnight, it gives the next one, and
    // 7 days back is today. From a Sunday this leads to the Monday six days before.
    return NextWeekday(moment, 1).AddDays(-7);
}

DateTime NextWeekday(DateTime after, int weekday, int hour)
{
    // The 7 added keeps the remainder from going negative: from Saturday to Monday it is (1 - 6 +
    // 7) % 7 = 2 days.
    const DateTime next = after.Date().AddDays((weekday - after.DayOfWeek() + 7) % 7).AddHours(hour);
    // Today's hour counts only while it lies ahead; at that very moment the answer is a week
    // later.
    return next > after ? next : next.AddDays(7);
}

DateTime ClampBalloonRiseStageEndLocal(DateTime now, DateTime candidateEnd, DateTime windowEnd)
{
    DateTime cap = GetLocalDayEnd(now);
    // Min means that there is no window; taken into the minimum, it would win over the other ends.
    if (windowEnd != DateTime::Min)
        cap = std::min(cap, windowEnd);
    return std::min(candidateEnd, cap);
}

bool IsLavaCalendarDay(DateTime moment)
{
    int day = moment.DayOfWeek();
    return day == 1 || day == 3 || day == 5;
}

bool IsPkCalendarDay(DateTime moment)
{
    return !IsLavaCalendarDay(moment);
}

int GetLavaActivityIdForLocalDate(DateTime moment)
{
    // Gives an id on days without the event too; GetNowActiveLavaActivityId is the one that tests
    // the day.
    return IdOfDay(moment);
}

int GetNowActiveLavaActivityId(DateTime moment)
{
    return IsLavaCalendarDay(moment) ? IdOfDay(moment) : -1;
}

DateTime GetLavaActivityEndTimeForMoment(DateTime moment)
{
    return GetLocalDayEnd(moment);
}

DateTime GetLavaDayEndFromActivityId(int activityId)
{
    const std::optional<DateTime> day = DayOfId(activityId);
    return day ? GetLocalDayEnd(*day) : DateTime::Min;
}

std::optional<EndlessTreasurePeriod> GetEndlessTreasurePeriodOrNull(DateTime now)
{
    std::optional<EndlessTreasurePeriod> period =
        GetEndlessTreasurePeriodByActivityIdOrNull(IdOfDay(GetLocalWeekMondayDate(now)));
    // The end itself still belongs to the period. On a Saturday or Sunday the week's Monday is
    // found, but its period is over.
    return period && now <= period->End ? period : std::nullopt;
}

std::optional<EndlessTreasurePeriod> GetEndlessTreasurePeriodByActivityIdOrNull(int activityId)
{
    std::optional<DateTime> monday = DayOfId(activityId);
    if (!monday || monday->DayOfWeek() != 1)
        return std::nullopt;
    // 20260323 runs until 27 March 2026, 15:00.
    return EndlessTreasurePeriod{activityId, *monday, monday->AddDays(4).AddHours(15)};
}

DateTime GetTilePassNowActivePeriodEndTime(DateTime now)
{
    // Needed because the division below rounds towards zero: five days before the anchor would
    // count as period 1.
    if (now < TilePassScheduleAnchorLocal)
        return DateTime::Min;
    // At the anchor n is 1 and the end is 13 April 2026, 15:00. At that moment 21 days have
    // passed, so n is 2 and the next period runs.
    int n = (now - TilePassScheduleAnchorLocal).Days() / TilePassPeriodDays + 1;
    return n <= LastTilePassPeriod ? TilePassScheduleAnchorLocal.AddDays(TilePassPeriodDays * n) : DateTime::Min;
}

bool TryGetTilePassPeriodEndMultiplier(DateTime periodEnd, int& n)
{
    TimeSpan period = TimeSpan::Days(TilePassPeriodDays);
    TimeSpan since = periodEnd - TilePassScheduleAnchorLocal;
    int64_t periods = since.Ticks() / period.Ticks();
    // Only exact multiples pass: 42 days after the anchor gives n = 2, an hour more is no end, and
    // neither is the anchor itself.
    bool isEnd = since.Ticks() > 0 && since.Ticks() % period.Ticks() == 0 && periods <= LastTilePassPeriod + 1;
    n = isEnd ? static_cast<int>(periods) : 0;
    return isEnd;
}

int GetTilePassActivityIdForSavedPeriodEnd(DateTime periodEnd)
{
    int n = 0;
    if (!TryGetTilePassPeriodEndMultiplier(periodEnd, n))
        return -1;
    // The templates take turns: period 1 has A, period 2 has B.
    return n % 2 ? TilePassActivityTemplateA : TilePassActivityTemplateB;
}

int GetTilePassActivityIdForNow(DateTime now)
{
    // When no period runs, the end is Min, which lies before the anchor, and the answer is -1.
    return GetTilePassActivityIdForSavedPeriodEnd(GetTilePassNowActivePeriodEndTime(now));
}

int GetTilePassCurPeriodsIdByEndDateTime(DateTime periodEnd)
{
    int n = 0;
    // The result can be left aside, as n is set to 0 when the moment ends no period.
    TryGetTilePassPeriodEndMultiplier(periodEnd, n);
    return n;
}

DateTime GetGoldCollectionNowActiveEndTime(DateTime now)
{
    return GetLocalWeekMondayDate(now).AddDays(7);
}

int GetGoldCollectionNowActiveActivityId(DateTime now)
{
    // Mondays lie 7 days apart, so the count changes between odd and even every week. Monday 23
    // March 2026 is day 20535, which gives B.
    int days = (GetLocalWeekMondayDate(now) - DateTime(1970, 1, 1)).Days();
    return days % 2 == 0 ? GoldCollectionActivityTemplateA : GoldCollectionActivityTemplateB;
}

bool IsWorldCupActivityOpen(DateTime now)
{
    return GetWorldCupNowActivePeriodEndTime(now) != DateTime::Min;
}

DateTime GetWorldCupNowActivePeriodEndTime(DateTime now)
{
    // Moves the dates of 2026 to the year of now: 10 July 2027 gives an end of 27 July 2027. Years
    // before 2026 come out negative and are refused below.
    const int years = now.Year() - WorldCupScheduleStartLocal.Year();
    const DateTime end = WorldCupScheduleEndLocal.AddYears(years);
    return years >= 0 && now >= WorldCupScheduleStartLocal.AddYears(years) && now < end ? end : DateTime::Min;
}

} // namespace ActivityScheduleHelper
