/*
 * Decides what becomes of saved event data, purely from the values passed in.
 */
#include "game/framework/tasks/ActivityPersistMigration.h"

#include "game/framework/tasks/ActivityScheduleHelper.h"

int ActivityPersistMigration::NormalizeLegacyLavaCurrentActivityId(int currentActivityId, bool isCanClaimedReward,
                                                                   int todayLavaActivityId)
{
    // Day ids and -1 pass through unchanged.
    if (currentActivityId < 1 || currentActivityId > ActivityScheduleHelper::LastLegacyId)
        return currentActivityId;
    if (!isCanClaimedReward)
        return -1;
    // Id 7 with a reward waiting becomes 20260323 when that is today's id, and stays 7 when today
    // has none.
    return todayLavaActivityId > 0 ? todayLavaActivityId : currentActivityId;
}

DateTime ActivityPersistMigration::NextPkCalendarAnchorAfterLoad(DateTime lastPkCalendarRankDate,
                                                                 DateTime todayLocalDate, bool isPkCalendarDay)
{
    // An older day is kept, so that ShouldResetPkRankForNewPkDay can still see the difference.
    return isPkCalendarDay && lastPkCalendarRankDate == DateTime::Min ? todayLocalDate.Date() : lastPkCalendarRankDate;
}

bool ActivityPersistMigration::ShouldResetPkRankForNewPkDay(DateTime lastPkCalendarRankDate, DateTime todayLocalDate,
                                                            bool isPkCalendarDay)
{
    // A different day is enough, even an earlier one after the clock was set back. The caller has
    // to store the new day itself, or the answer stays true for the rest of the day.
    return isPkCalendarDay && lastPkCalendarRankDate != DateTime::Min &&
           lastPkCalendarRankDate.Date() != todayLocalDate.Date();
}
