#include "game/level/lost/Normal_GameFailPanel.h"

// The same on the short way to give up, when no event takes anything back.
class Simple_LoseRewardPanel : public Normal_GameFailPanel {
public:
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::Simple_LoseReward;
    }

private:
    FIELDS(Simple_LoseRewardPanel, Normal_GameFailPanel)
};
COMPONENT(Simple_LoseRewardPanel)
