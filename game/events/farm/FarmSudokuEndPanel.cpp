#include "game/events/farm/FarmSudokuEndPanel.h"

#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/ui/GameUIComponent.h"

FORM(FarmSudokuEndPanel)

void FarmSudokuEndPanel::OnInit(const Value& userData)
{
    FarmSudokuTaskManager::MarkActivityEnded();
    FarmSudokuForms::RefreshMapEntrance();
    TipButton->OnInit([] { GameManager::UI().ShowUIForm("FarmSudokuRules"); });
}
