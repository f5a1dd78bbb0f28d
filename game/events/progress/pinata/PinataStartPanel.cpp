#include "game/events/progress/pinata/PinataStartPanel.h"

#include "game/events/progress/pinata/PinataModel.h"
#include "game/framework/Analytics.h"

FORM(PinataStartPanel)

void PinataStartPanel::OnInit(const Value& userData)
{
    startButton->OnInit([this] { Join(); });
}

void PinataStartPanel::Join()
{
    PinataModel::Now().Join();
    Analytics::Record("Pinata_Task_Unlock", {{"Stage", 0}});
    GoOnTo("PinataMainMenu");
}
