#include "engine/text/Text.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"
#include "game/level/lost/BaseGameFailPanel.h"

// What a lost level costs on the climb: the roses that were found in it, or the one that still waits.
class ClimbBeanstalkLosePanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::ClimbBeanstalkLosePanel;
    }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::ClimbProp; }
    void ShowFailPanel() override;

private:
    Ref<Text> recentWinStreakText; // with a win
    Ref<Text> lastWinStreakText;

    FIELDS(ClimbBeanstalkLosePanel, BaseGameFailPanel, recentWinStreakText, lastWinStreakText)
};

// The same on a climb that counts steps.
class ClimbBeanstalkLevelLosePanel : public ClimbBeanstalkLosePanel {
public:
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::ClimbBeanstalkLevelLosePanel;
    }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::ClimbLevel;
    }

    FIELDS(ClimbBeanstalkLevelLosePanel, ClimbBeanstalkLosePanel)
};
FAIL_PANEL(ClimbBeanstalkLosePanel, [] { return ClimbBeanstalkModel::Now().HasRoseInGame(); })
FAIL_PANEL(ClimbBeanstalkLevelLosePanel, [] { return ClimbBeanstalkModel::Now().IsStepAhead(); })

void ClimbBeanstalkLosePanel::ShowFailPanel()
{
    RosesInLevels::ShowToken(*this);
    recentWinStreakText->SetNumber(RosesInLevels::CountAfterWin());
    lastWinStreakText->SetNumber(ClimbBeanstalkModel::Now().Data.currentWinStreak);
}
