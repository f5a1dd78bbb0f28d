#include "game/meta/looks/ChangeImageBtn.h"

#include "game/data/PlayerDataComponent.h"

COMPONENT(ChangeImageBtn)

void ChangeImageBtn::WhenEnabled()
{
    SubscribeEvent(&ChangeImageBtn::CommonEvent);
    Refresh();
}

void ChangeImageBtn::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::BGStateChange)
        Refresh();
}

void ChangeImageBtn::Refresh()
{
    WarningSign->SetActive(GameManager::PlayerData().IsShowChangeImageRedPoint());
}
