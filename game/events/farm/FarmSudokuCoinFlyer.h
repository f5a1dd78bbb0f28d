#pragma once

#include "game/rewards/flying/CoinFlyer.h"

// Coins from the farm's beds.
class FarmSudokuCoinFlyer : public CoinFlyer {
public:
    void Earn(int coins);

private:
    FIELDS(FarmSudokuCoinFlyer, CoinFlyer)
};
