#include "game/events/progress/pinata/PinataStartPanel.h"

#include "game/events/progress/pinata/PinataModel.h"
#include "game/framework/Analytics.h"
#include "game/ui/GameUIComponent.h"

FORM(PinataStartPanel)

void PinataStartPanel::OnInit(const Value& userData)
{
    startButton->OnInit([this] { Join(); });
}

void PinataStartPanel::Join()
{
    PinataModel::Now().Join();
    Analytics::Record("Pinata_Task_Unlock", {{"Stage", 0}});
    onHideCompleteAction += [] { GameManager::UI().ShowUIForm("PinataMainMenu"); };
    OnClose();
}
