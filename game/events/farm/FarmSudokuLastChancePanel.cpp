#include "game/events/farm/FarmSudokuLastChancePanel.h"

#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"

FORM(FarmSudokuLastChancePanel)

void FarmSudokuLastChancePanel::OnInit(const Value& userData)
{
    FarmSudokuTaskManager::MarkLastChanceShown();
    okButton->OnInit([this] { GoOnTo("FarmSudokuMenu"); });
    timer->SetFinishState();
}

void FarmSudokuLastChancePanel::OnClose()
{
    GoOnTo(FarmSudokuForms::LastWord());
}
