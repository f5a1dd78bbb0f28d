/*
 * Sends single coins to the counter that is registered at the moment. Reserve announces them,
 * FlyFrom starts one, and Land releases it from the reservation and tells the counter, which hears
 * of the end when none is left in flight.
 */
#include "game/rewards/flying/CoinFlyer.h"

#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/pools/Effects.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/flying/RotateCoin.h"

COMPONENT(CoinFlyer)

void CoinFlyer::FlyFrom(const Placed& start)
{
    constexpr float FlyDuration = 0.6f, UntilItRests = 0.1f;
    const ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    // With no counter to fly to, the coin is released at once, or it would stay reserved forever.
    if (!counter)
        return inFlight.Release(1);
    const Vec3 goal = counter->CoinFlyTargetPos();
    // The effect lives 0.7 seconds for a flight of 0.6, so the coin is still there when the move
    // completes.
    Effects::Show("RotateCoin", FlyDuration + UntilItRests, start.WorldPosition(), this,
                  [=, this](SceneObject& spawned) {
                      auto* coin = spawned.Get<RotateCoin>();
                      coin->OnShow();
                      coin->WorldMoveTo(goal, FlyDuration)
                          .Ease(Ease::InCubic)
                          .OnComplete(WhileAlive(this, [this, coin = Ref<RotateCoin>(coin)] {
                              coin->OnHide();
                              Land();
                          }));
                  });
}

void CoinFlyer::Land()
{
    // Comes first, so that listeners and the check for the last coin see the lowered count.
    inFlight.Release(1);
    ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(1, counter));
    if (counter)
        counter->OnCoinFlyHit();
    if (counter && inFlight.Left() == 0)
        counter->OnCoinFlyEnd();
}
