/*
 * Holds the start time and progress of a weekend event. The start is worked out on first request,
 * and a lost level sets progress back to zero once the event's prize is active.
 */
#include "game/data/models/VacuumCleanerModel.h"

#include "game/framework/saves/LevelFirstWinUtil.h"

MODEL(30, VacuumCleanerModel)

DateTime VacuumCleanerModel::StartTime()
{
    if (Data.startTime == DateTime::Min)
        SetStartTime();
    return Data.startTime;
}

void VacuumCleanerModel::SetStartTime()
{
    constexpr int Friday = 5;
    const DateTime now = DateTime::Now();
    // Wednesday (3) adds two days and Saturday (6) takes one off, but Sunday counts as 0 and lands
    // on the Friday ahead.
    DateTime start = now.Date().AddDays(Friday - now.DayOfWeek()).AddHours(15);
    if (now.DayOfWeek() == 0 && now.Hour() < 15) // the last one is still on
        start = start.AddDays(-7);
    Store(Data.startTime, start);
}

void VacuumCleanerModel::Reset()
{
    VacuumCleanerModelData next;
    // A fresh record clears everything but the guide flag.
    next.isGuide = Data.isGuide;
    Data = next;
    SaveToLocal();
}

void VacuumCleanerModel::GameLose()
{
    if (LevelFirstWinUtil::IsCalendarPlaying() || !IsActive())
        return;
    Data.lastRecordProgress = Data.levelCollectNum = 0;
    Store(Data.curProgress, 0);
}
