#include "game/events/progress/beanstalk/ClimbBeanstalkLosePanel.h"

#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"

#include <algorithm>

FAIL_PANEL(ClimbBeanstalkLosePanel, [] { return ClimbBeanstalkModel::Now().HasRoseInGame(); })

void ClimbBeanstalkLosePanel::ShowFailPanel()
{
    const int roses = ClimbBeanstalkModel::Now().Data.currentWinStreak;
    recentWinStreakText->SetNumber(roses + std::max(1, RosesInLevels::FoundNow()));
    lastWinStreakText->SetNumber(roses);
}
