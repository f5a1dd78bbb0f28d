/*
 * Keeps its own count of the coins reserved with CoinBarManager, so that Abort can give back
 * whatever is left and have the counters refreshed.
 */
#include "game/rewards/flying/CoinsInFlight.h"

#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/map/CoinBarManager.h"

#include <algorithm>

void CoinsInFlight::Reserve(int num)
{
    reserved += std::max(num, 0);
    CoinBarManager::ReserveInFlightCoin(num);
}

void CoinsInFlight::Release(int num)
{
    // Never more than is still held: with 10 reserved, Release(15) gives back 10.
    num = std::clamp(num, 0, reserved);
    reserved -= num;
    CoinBarManager::ReleaseInFlightCoin(num);
}

void CoinsInFlight::Abort()
{
    if (reserved == 0)
        return;
    ReleaseAll();
    if (GameManager::HasEvent())
        GameManager::Event().Fire(nullptr, CoinNumChangeEventArgs::Create(0, nullptr));
}
