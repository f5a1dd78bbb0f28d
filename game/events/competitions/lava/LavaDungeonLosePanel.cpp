#include "game/events/competitions/lava/LavaDungeonLosePanel.h"

#include "game/events/competitions/lava/LavaDungeonModel.h"

FAIL_PANEL(LavaDungeonLosePanel, [] { return LavaDungeonModel::Now().IsRunning(); })

void LavaDungeonLosePanel::ShowFailPanel()
{
    curProgress->SetNumber(LavaDungeonModel::Now().Data.curLevel + 1);
}
