/*
 * Plays the leap of a life: swelling and ducking are awaited one after the other, then it flies to
 * the target and reports to the life receiver. IncreaseLifeLimitFlyReward uses the same leap with
 * its own numbers.
 */
#include "game/rewards/flying/LifeFlyReward.h"

#include "game/framework/AnviloExtension.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ILifeFlyReceiver.h"

COMPONENT(LifeFlyReward)

void LifeFlyReward::RefreshAmountText()
{
    if (numText)
        AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
}

Routine LifeFlyReward::ShowGetRewardAnim(TotalItemData, Vec3 targetPos)
{
    co_await LeapTo(targetPos, {});
}

Routine LifeFlyReward::LeapTo(Vec3 targetPos, Leap leap)
{
    constexpr float Step = 0.1f;
    ShowRewardBgEffect(false);
    // Each step is a part of this first size, not of the step before.
    const float size = Scale().x;
    co_await ScaleTo(size * leap.swollen, leap.swelling);
    co_await ScaleTo(size * leap.ducked, Step).Ease(Ease::InQuad);
    // Not awaited: it stretches out again during the first 0.1 of the 0.5 seconds of flight.
    ScaleTo(size * leap.flying, Step);
    co_await WorldMoveTo(targetPos, 0.5f).Ease(leap.ease);
    // With no receiver there is no event and no sound; the prize just hides.
    if (ILifeFlyReceiver* receiver = FlyReceivers::LifeFlyReceiver()) {
        receiver->OnLifeFlyHit();
        GameManager::Event().Fire(this, LifeNumChangeEventArgs::Create(1, receiver));
        receiver->OnLifeFlyEnd();
        SoundExtension::PlayAudio(SoundType::SFX_itemget);
    }
    OnHide();
}
