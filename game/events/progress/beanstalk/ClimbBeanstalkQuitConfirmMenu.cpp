#include "game/events/progress/beanstalk/ClimbBeanstalkQuitConfirmMenu.h"

#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"

FORM(ClimbBeanstalkQuitConfirmMenu)

void ClimbBeanstalkQuitConfirmMenu::OnInit(const Value& userData)
{
    GameMoreStarQuitConfirmMenu::OnInit(userData);
    RosesInLevels::ShowToken(*this);
    recentWinStreakText->SetNumber(RosesInLevels::CountAfterWin());
    lastWinStreakText->SetNumber(ClimbBeanstalkModel::Now().Data.currentWinStreak);
}
