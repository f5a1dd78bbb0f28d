/*
 * Shows a player who has lost a level which stone they miss by it. The panel takes part only while
 * a lava run is on, and sorts itself among the other fail panels by its two priorities.
 */
#include "engine/text/Text.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/level/lost/BaseGameFailPanel.h"

// A lost level ends the run: the stone that the player would have reached.
class LavaDungeonLosePanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::LavaDungeonLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::LavaDungeon;
    }
    void ShowFailPanel() override;

private:
    Ref<Text> curProgress;

    FIELDS(LavaDungeonLosePanel, BaseGameFailPanel, curProgress)
};
FAIL_PANEL(LavaDungeonLosePanel, [] { return LavaDungeonModel::Now().IsRunning(); })

void LavaDungeonLosePanel::ShowFailPanel()
{
    // curLevel is the stone they stand on: from stone 3 it shows 4.
    curProgress->SetNumber(LavaDungeonModel::Now().Data.curLevel + 1);
}
