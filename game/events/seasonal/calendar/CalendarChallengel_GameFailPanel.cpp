#include "game/events/seasonal/calendar/CalendarChallengel_GameFailPanel.h"

#include "game/events/seasonal/calendar/CalendarChallengeModel.h"

FAIL_PANEL(CalendarChallengel_GameFailPanel,
           [] { return CalendarChallengeModel::Instance().IsPlayingCalendarChallenge(); })

bool CalendarChallengel_GameFailPanel::IsShowFailPanel()
{
    return CalendarChallengeModel::Instance().IsPlayingCalendarChallenge();
}
