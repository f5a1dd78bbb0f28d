/*
 * Adds a card to the give-up forms that takes part whenever MoreStars::Difficulty() is above zero.
 * It supplies just its condition and its two places in the order; showing and closing are
 * inherited from BaseGameFailPanel.
 */
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/screen/MoreStars.h"

// A hard level would have given more stars.
class GameMoreStarFailPanel : public BaseGameFailPanel {
public:
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::GameMoreStarFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::Star; }

private:
    FIELDS(GameMoreStarFailPanel, BaseGameFailPanel)
};
COMPONENT(GameMoreStarFailPanel)

bool GameMoreStarFailPanel::IsShowFailPanel()
{
    return MoreStars::Difficulty() > 0;
}
