#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/level/lost/Normal_GameFailPanel.h"

// How far the player has come in the puzzle of a day. While one is played no other loss counts.
class CalendarChallengel_GameFailPanel : public Normal_GameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::CalendarChallengelFailPanel;
    }
    bool IsSpecialPanel() const override { return true; }
    bool IsShowFailPanel() override;

private:
    FIELDS(CalendarChallengel_GameFailPanel, Normal_GameFailPanel)
};
FAIL_PANEL(CalendarChallengel_GameFailPanel,
           [] { return CalendarChallengeModel::Instance().IsPlayingCalendarChallenge(); })

bool CalendarChallengel_GameFailPanel::IsShowFailPanel()
{
    return CalendarChallengeModel::Instance().IsPlayingCalendarChallenge();
}
