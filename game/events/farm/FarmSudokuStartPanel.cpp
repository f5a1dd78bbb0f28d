#include "game/events/farm/FarmSudokuStartPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/Analytics.h"

FORM(FarmSudokuStartPanel)

void FarmSudokuStartPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(FarmSudokuTaskManager::EndTime());
    okButton->OnInit([this] { Begin(); });
}

void FarmSudokuStartPanel::Begin()
{
    FarmSudokuTaskManager::Join();
    Analytics::Record("Viravova_Event_Start", {{"main_level", GameManager::PlayerData().NowLevel()}});
    GoOnTo("FarmSudokuMenu");
}
