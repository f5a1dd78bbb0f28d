#include "game/events/farm/FarmSudokuCoinFlyer.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/pools/Effects.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/flying/RotateCoin.h"

COMPONENT(FarmSudokuCoinFlyer)

void FarmSudokuCoinFlyer::Earn(int coins)
{
    inFlight.Reserve(coins);
    FarmSudokuTaskManager::AddCoins(coins);
}

void FarmSudokuCoinFlyer::FlyFrom(const Placed& bed)
{
    constexpr float FlyDuration = 0.6f, UntilItRests = 0.1f;
    const ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    if (!counter)
        return inFlight.Release(1);
    const Vec3 goal = counter->CoinFlyTargetPos();
    Effects::Show("RotateCoin", FlyDuration + UntilItRests, bed.WorldPosition(), this, [=, this](SceneObject& spawned) {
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

void FarmSudokuCoinFlyer::Land()
{
    inFlight.Release(1);
    ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(1, counter));
    if (counter)
        counter->OnCoinFlyHit();
}
