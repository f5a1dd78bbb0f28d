/*
 * Registers two cheats that finish calendar days through FinishAllSince: one starts at LastDay,
 * the other at the first of the current month.
 */
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/framework/Cheats.h"

CHEATS(Activity, {{100, "Calendar", "完成所有日历挑战",
                   [] { CalendarChallengeModel::Instance().FinishAllSince(CalendarChallengeModel::LastDay()); }},
                  {110, "CalendarMonth", "完成当月日历挑战", [] {
                       const DateTime today = DateTime::Today();
                       CalendarChallengeModel::Instance().FinishAllSince({today.Year(), today.Month(), 1});
                   }}})
