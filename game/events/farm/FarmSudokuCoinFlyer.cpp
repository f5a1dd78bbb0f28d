/*
 * Reserves the coins for the flight before AddCoins gives them to the player.
 */
#include "game/events/farm/FarmSudokuCoinFlyer.h"

#include "game/events/farm/FarmSudokuTaskManager.h"

COMPONENT(FarmSudokuCoinFlyer)

void FarmSudokuCoinFlyer::Earn(int coins)
{
    Reserve(coins);
    FarmSudokuTaskManager::AddCoins(coins);
}
