#include "game/events/progress/beanstalk/ClimbBeanstalkLosePanel.h"

#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"

FAIL_PANEL(ClimbBeanstalkLosePanel, [] { return ClimbBeanstalkModel::Now().HasRoseInGame(); })
FAIL_PANEL(ClimbBeanstalkLevelLosePanel, [] { return ClimbBeanstalkModel::Now().IsStepAhead(); })

void ClimbBeanstalkLosePanel::ShowFailPanel()
{
    RosesInLevels::ShowToken(*this);
    recentWinStreakText->SetNumber(RosesInLevels::CountAfterWin());
    lastWinStreakText->SetNumber(ClimbBeanstalkModel::Now().Data.currentWinStreak);
}
