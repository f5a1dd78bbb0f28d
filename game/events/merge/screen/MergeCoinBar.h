#pragma once

#include "game/meta/map/CoinBarManager.h"

// The player's coins over a merge board: to be seen only while some fly in, and a moment longer.
class MergeCoinBar : public CoinBarManager {
public:
    void ShowForCoins() override;
    void OnCoinFlyEnd() override;

private:
    Tween hiding;

    FIELDS(MergeCoinBar, CoinBarManager)
};
