#include "engine/text/Text.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"
#include "game/level/lost/GameMoreStarQuitConfirmMenu.h"

// Asks before a level is given up that would let the player climb: how high with a win, and how high without.
class ClimbBeanstalkQuitConfirmMenu : public GameMoreStarQuitConfirmMenu {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<Text> recentWinStreakText; // with a win
    Ref<Text> lastWinStreakText;

    FIELDS(ClimbBeanstalkQuitConfirmMenu, GameMoreStarQuitConfirmMenu, recentWinStreakText, lastWinStreakText)
};
FORM(ClimbBeanstalkQuitConfirmMenu)

void ClimbBeanstalkQuitConfirmMenu::OnInit(const Value& userData)
{
    GameMoreStarQuitConfirmMenu::OnInit(userData);
    RosesInLevels::ShowToken(*this);
    recentWinStreakText->SetNumber(RosesInLevels::CountAfterWin());
    lastWinStreakText->SetNumber(ClimbBeanstalkModel::Now().Data.currentWinStreak);
}
