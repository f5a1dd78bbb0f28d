#include "game/events/farm/FarmSudokuLosePanel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"

FAIL_PANEL(FarmSudokuLosePanel, FarmSudokuTaskManager::PaysForLevels)

bool FarmSudokuLosePanel::IsShowFailPanel()
{
    return FarmSudokuTaskManager::PaysForLevels();
}
