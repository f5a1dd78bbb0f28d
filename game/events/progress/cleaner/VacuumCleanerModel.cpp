/*
 * Keeps the robot's weekend run: when it begins and ends, which wins count and what a lost level
 * costs. CountWin raises the count until IsActive holds; GameLose then clears it, so new wins in
 * the same weekend can wake him again.
 */
#include "game/events/progress/cleaner/VacuumCleanerModel.h"

#include "game/data/models/LevelModel.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/LevelFirstWinUtil.h"

#include <algorithm>

MODEL(30, VacuumCleanerModel)
LEDGER_NOTE(VacuumCleanerModel)

namespace {

// From Friday, 15:00, to Sunday; the next one, or that which is on.
DateTime WeekendOf(DateTime now)
{
    // On a Saturday, the coming Sunday less two days is yesterday: the weekend that is on, not the
    // next.
    constexpr int Sunday = 0, Hour = 15;
    return ActivityScheduleHelper::NextWeekday(now, Sunday, Hour).AddDays(-2);
}

bool IsFrom(int level)
{
    return LevelModel::Instance().Data.Level >= level && RemoteConfig::Bool("TenWin_Start", true);
}

} // namespace

bool VacuumCleanerModel::IsUnlocked()
{
    return IsFrom(Constant::GameConfig::UnlockVacuumCleanerLevel) || Instance().IsActive(); // wins count before that
}

bool VacuumCleanerModel::IsInSight()
{
    return IsFrom(Constant::GameConfig::UnlockVacuumCleanerPreviewLevel);
}

void VacuumCleanerModel::FollowCalendar(DateTime now)
{
    constexpr int Ahead = 7; // days, to the end of the next one
    const bool isPast = now > EndTime() || IsFromWrongClock(EndTime(), Ahead, now);
    // A run the player was told of stays until midnight of its last day, so its end can still be
    // shown. Of the old data, only the guide flag is carried over.
    if (isPast && !IsOver())
        Begin({.startTime = WeekendOf(now), .isGuide = Data.isGuide});
}

bool VacuumCleanerModel::IsOver() const
{
    const DateTime now = DateTime::Now();
    return Data.isStart && now > EndTime() && now.Date() == EndTime().Date();
}

void VacuumCleanerModel::CountWin()
{
    if (!IsOn() || !IsInSight() || IsActive())
        return;
    ++Data.curProgress;
    Data.levelCollectNum = 1;
    SaveToLocal();
}

void VacuumCleanerModel::GameLose()
{
    // A loss at 7 wins costs nothing; only an awake robot can fall asleep.
    if (LevelFirstWinUtil::IsCalendarPlaying() || !IsActive())
        return;
    Data.curProgress = Data.lastRecordProgress = Data.levelCollectNum = 0;
    Data.isWakingSeen = false;
    SaveToLocal();
}
