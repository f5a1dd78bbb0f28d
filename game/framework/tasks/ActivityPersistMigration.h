#pragma once

#include "engine/core/DateTime.h"

// Brings what was saved of an event into line with its calendar. All days are local, and "never" is DateTime::Min.
namespace ActivityPersistMigration {

// Ids once counted events instead of naming days. While its reward waits, such an event becomes today's as soon as
// there is one; without a reward it is over.
int NormalizeLegacyLavaCurrentActivityId(int currentActivityId, bool isCanClaimedReward, int todayLavaActivityId);

// The day that the ranks of the duels belong to. They begin anew on the next day with duels.
DateTime NextPkCalendarAnchorAfterLoad(DateTime lastPkCalendarRankDate, DateTime todayLocalDate, bool isPkCalendarDay);
bool ShouldResetPkRankForNewPkDay(DateTime lastPkCalendarRankDate, DateTime todayLocalDate, bool isPkCalendarDay);

} // namespace ActivityPersistMigration
