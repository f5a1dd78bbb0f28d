#include "game/meta/map/QuitGameManager.h"

#include "engine/device/Device.h"

FORM(QuitGameManager)

void QuitGameManager::OnInit(const Value& userData)
{
    quitButton->OnInit([] { Device::Get().Quit(); });
}
