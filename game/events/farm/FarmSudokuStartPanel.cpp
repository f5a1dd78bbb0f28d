#include "game/events/farm/FarmSudokuStartPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/ui/GameUIComponent.h"

FORM(FarmSudokuStartPanel)

void FarmSudokuStartPanel::OnInit(const Value& userData)
{
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("FarmSudokuRules"); });
    okButton->OnInit([this] { Begin(); });
    timer->ShowTimeUntil(FarmSudokuTaskManager::EndTime());
    timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}

void FarmSudokuStartPanel::Begin()
{
    FarmSudokuTaskManager::Join();
    Analytics::Record("Viravova_Event_Start", {{"main_level", GameManager::PlayerData().NowLevel()}});
    FarmSudokuForms::RefreshMapEntrance();
    GameManager::Process().ReplaceUIForm(*this, "FarmSudokuMenu");
}
