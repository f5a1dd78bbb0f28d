#include "game/data/account/LocalDataPanelManager.h"

#include "game/data/PlayerDataComponent.h"

COMPONENT(LocalDataPanelManager)

void LocalDataPanelManager::OnInit(bool flag)
{
    if (!flag)
        return;
    const PlayerDataComponent& player = GameManager::PlayerData();
    levelNum->SetText(std::to_string(player.NowLevel()));
    coinNum->SetText(std::to_string(player.CoinNum()));
    AutoLevelFontSize(player.CoinNum());
}

void LocalDataPanelManager::AutoLevelFontSize(int num)
{
    coinNum->SetFontSize(num >= 10000000 ? 36 : num >= 1000000 ? 42 : num >= 100000 ? 50 : 60);
}
