#pragma once

#include "game/level/counters/GameGoldBar.h"
#include "game/level/counters/GameOilDrumBar.h"
#include "game/meta/map/CoinBarManager.h"

// The player's coins in a level. What the level counts may stand in their place; it steps aside while coins fly in.
class GameCoinBar : public CoinBarManager {
public:
    void OnRelease() override;
    void ShowForCoins() override;
    void OnCoinFlyEnd() override;

    Ref<SceneObject> body; // the coins
    Ref<GameGoldBar> goldBar;
    Ref<GameOilDrumBar> oilDrumBar;

private:
    void Restore();

    std::vector<Ref<UIForm>> displaced; // by coins
    Tween restoring;

    FIELDS(GameCoinBar, CoinBarManager, body, goldBar, oilDrumBar)
};
