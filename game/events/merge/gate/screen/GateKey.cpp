/*
 * Plays the key's flight over a darkened screen. Prepare must come before Fly: it switches the
 * component on and clears what an earlier flight left behind. With a gate, Fly takes about 2.2
 * seconds: 0.5 to show the key, 0.5 of rest, 0.3 to fly, 0.6 to see the gate open and 0.3 to
 * lighten.
 */
#include "game/events/merge/gate/screen/GateKey.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(GateKey)

void GateKey::Prepare()
{
    SetActive(true);
    night->KillTweens();
    night->SetAlpha(0);
    night->Close();
    keyFlyObj->SetActive(false);
    keyExplosivePointEffect->SetActive(false);
}

Routine GateKey::Fly(Vec3 from, Ref<GateView> gate)
{
    constexpr float Dark = 0.9f, DarkTime = 0.4f, Small = 0.5f, ShowTime = 0.5f, Jump = 200, Turn = 360, Rest = 0.5f;
    constexpr float FlyTime = 0.3f, Tiny = 0.2f, UntilSeen = 0.6f, LightTime = 0.3f;
    // The hole in the dark is cut to the bounds of the gate; without a gate the dark stays whole.
    if (gate)
        night->OpenRectangle(gate->WorldBounds().Center(), gate->WorldBounds().Size());
    night->FadeTo(Dark, DarkTime);
    SoundExtension::PlayAudio(SoundType::SFX_SpringSecret_Get_Key_Activate_Gate);
    keyFlyObj->SetActive(true);
    keyFlyObj->SetWorldPosition(from);
    keyFlyObj->SetScale(Small);
    keyFlyObj->SetRotation(0);
    keyFlyObj->RotateTo(Turn, ShowTime);
    keyFlyObj->ScaleTo(1, ShowTime);
    co_await keyFlyObj->JumpTo({}, Jump, 1, ShowTime);
    co_await Seconds(Rest);
    // Asked again after the waits; without a gate the key just vanishes where it is, and the dark
    // still lifts.
    if (gate) {
        keyFlyObj->ScaleTo(Tiny, FlyTime).Ease(Ease::InQuad);
        co_await keyFlyObj->WorldMoveTo(*gate, FlyTime).Ease(Ease::InQuad);
        keyExplosivePointEffect->SetWorldPosition(gate->WorldPosition());
        keyExplosivePointEffect->SetActive(true);
        gate->ShowOpenGateAnim();
    }
    keyFlyObj->SetActive(false);
    co_await Seconds(UntilSeen);
    co_await night->FadeTo(0, LightTime);
    SetActive(false);
}
