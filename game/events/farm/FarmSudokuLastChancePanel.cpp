#include "game/events/farm/FarmSudokuLastChancePanel.h"

#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ProcessComponent.h"

FORM(FarmSudokuLastChancePanel)

void FarmSudokuLastChancePanel::OnInit(const Value& userData)
{
    FarmSudokuTaskManager::MarkLastChanceShown();
    okButton->OnInit([this] { GameManager::Process().ReplaceUIForm(*this, "FarmSudokuMenu"); });
    timer->SetFinishState();
}

void FarmSudokuLastChancePanel::OnClose()
{
    GameManager::Process().ReplaceUIForm(*this, FarmSudokuForms::LastWord());
}
