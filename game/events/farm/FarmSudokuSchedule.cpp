#include "game/events/farm/FarmSudokuSchedule.h"

namespace {

constexpr int Sunday = 0, Saturday = 6;

} // namespace

bool FarmSudokuSchedule::IsOpenWindow(DateTime now)
{
    return now.DayOfWeek() == Saturday || now.DayOfWeek() == Sunday;
}

int FarmSudokuSchedule::GetActivityIdForMoment(DateTime moment)
{
    const DateTime saturday = moment.Date().AddDays(-(moment.DayOfWeek() + 1) % 7);
    return saturday.Year() * 10000 + saturday.Month() * 100 + saturday.Day();
}

DateTime FarmSudokuSchedule::GetEnd(int activityId)
{
    constexpr int First = 19700101;
    const int year = activityId / 10000, month = activityId / 100 % 100, day = activityId % 100;
    if (activityId < First || year > 9998 || month < 1 || month > 12 || day < 1 ||
        day > DateTime::DaysInMonth(year, month))
        return DateTime::Min;
    const DateTime saturday(year, month, day);
    return saturday.DayOfWeek() == Saturday ? saturday.AddDays(2).AddSeconds(-1) : DateTime::Min;
}
