#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/level/lost/BaseGameFailPanel.h"

// The wheat that this level would bring to the farm. The layout says it all.
class FarmSudokuLosePanel : public BaseGameFailPanel {
public:
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::FarmSudokuLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::FarmSudoku;
    }

private:
    FIELDS(FarmSudokuLosePanel, BaseGameFailPanel)
};
FAIL_PANEL(FarmSudokuLosePanel, FarmSudokuTaskManager::PaysForLevels)

bool FarmSudokuLosePanel::IsShowFailPanel()
{
    return FarmSudokuTaskManager::PaysForLevels();
}
