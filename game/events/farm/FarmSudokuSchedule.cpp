/*
 * Turns a moment into the id of its weekend, and such an id back into the weekend's end.
 */
#include "game/events/farm/FarmSudokuSchedule.h"

#include "game/framework/tasks/ActivityScheduleHelper.h"

namespace {

constexpr int Sunday = 0, Saturday = 6;

} // namespace

bool FarmSudokuSchedule::IsOpenWindow(DateTime now)
{
    return now.DayOfWeek() == Saturday || now.DayOfWeek() == Sunday;
}

int FarmSudokuSchedule::GetActivityIdForMoment(DateTime moment)
{
    return ActivityScheduleHelper::IdOfDay(ActivityScheduleHelper::NextWeekday(moment, Saturday).AddDays(-7));
}

DateTime FarmSudokuSchedule::GetEnd(int activityId)
{
    const std::optional<DateTime> day = ActivityScheduleHelper::DayOfId(activityId);
    // 20260307 ends on March 8 at 23:59:59. An id that is no day, or a day other than a Saturday,
    // gives DateTime::Min.
    return day && day->DayOfWeek() == Saturday ? day->AddDays(2).AddSeconds(-1) : DateTime::Min;
}
