#include "game/events/farm/FarmSudokuEndPanel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"

FORM(FarmSudokuEndPanel)

void FarmSudokuEndPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(userData);
    if (FarmSudokuTaskManager::HasClearedAll())
        Text->SetTerm("FarmSudoku.EndDesAllHome");
    FarmSudokuTaskManager::MarkActivityEnded();
}
