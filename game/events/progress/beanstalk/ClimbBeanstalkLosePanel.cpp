#include "game/events/progress/beanstalk/ClimbBeanstalkLosePanel.h"

#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"

namespace {

bool IsAtStake(bool inSteps)
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    return climb.HasRoseInGame() && climb.Dress().countsSteps == inSteps;
}

} // namespace

FAIL_PANEL(ClimbBeanstalkLosePanel, [] { return IsAtStake(false); })
FAIL_PANEL(ClimbBeanstalkLevelLosePanel, [] { return IsAtStake(true); })

void ClimbBeanstalkLosePanel::ShowFailPanel()
{
    recentWinStreakText->SetNumber(RosesInLevels::CountAfterWin());
    lastWinStreakText->SetNumber(ClimbBeanstalkModel::Now().Data.currentWinStreak);
}
