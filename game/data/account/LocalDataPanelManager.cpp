#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/ui/widgets/DelayButton.h"

// A row that tells how far the garden on this device has come.
class LocalDataPanelManager : public Component {
public:
    void OnInit(bool flag); // false: it stays as it is
    void OnReset() { useButton->OnReset(); }

private:
    void AutoLevelFontSize(int num); // more digits are smaller

    Ref<DelayButton> useButton;
    Ref<Text> levelNum;
    Ref<Text> coinNum;

    FIELDS(LocalDataPanelManager, Component, useButton, levelNum, coinNum)
};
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
