/*
 * Shows the passage between gardens in two halves, with the exchange of the board between them.
 * ShowSwitchBoardAnim takes over the things and the gate, darkens the screen, lets Whirl draw
 * everything into the vortex and ends in full white. The white stays until the caller asks for the
 * fade-out, so the new board can be set up unseen. Reset clears whatever a passage that was cut
 * off has left.
 */
#include "game/events/merge/gate/screen/SwitchBoardMenu_SecretRealmGate.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(SwitchBoardMenu_SecretRealmGate)

// Something on its way round the open gate, closer and closer.
struct SwitchBoardMenu_SecretRealmGate::VortexProp {
    Ref<SceneObject> Thing;
    // The scale at the start; each turn reckons from it, so that the shrinking does not add up.
    Vec3 FullSize;
    float StartRadius = 0;
    float Radius = 0;
    float Angle = 0; // in radians

    explicit VortexProp(const Ref<SceneObject>& thing) : Thing(thing), FullSize(thing->Scale())
    {
        constexpr float Least = 150, Wider = 1.1f;
        const Vec2 place = thing->Position();
        // Starts a little further out, but never too near: a distance of 300 becomes 330, one of
        // 100 becomes 150.
        StartRadius = Radius = std::max(Wider * place.Length(), Least);
        Angle = std::atan2(place.y, place.x);
    }

    // The closer the faster; whoever lags behind the arm of the spiral catches up with it.
    void Turn(float arm, float pull, float seconds)
    {
        constexpr float Speed = 1750, Fastest = 6, Roll = -0.6f, Circle = 2 * std::numbers::pi_v<float>;
        constexpr float Degrees = 360 / Circle, Larger = 0.3f;
        // The second fmod brings negative angles into one circle: a difference of -1 becomes about
        // 5.28, so a thing catches up forwards and never turns back.
        const float behind = std::fmod(std::fmod(arm - Angle, Circle) + Circle, Circle);
        // At a radius of 350 the own speed is 5 radians a second; below about 292 it stays at 6.
        const float turn = (std::min(Speed / Radius, Fastest) + behind) * seconds;
        Angle += turn;
        Radius -= pull * seconds;
        Thing->SetPosition(Vec2(std::cos(Angle), std::sin(Angle)) * Radius);
        // Full size lasts until the radius is 0.7 of the start; at half the radius the scale is
        // 0.8.
        Thing->SetScale(FullSize * std::clamp(Radius / StartRadius + Larger, 0.0f, 1.0f));
        Thing->SetRotation(Thing->Rotation().z + Roll * turn * Degrees);
    }
};

void SwitchBoardMenu_SecretRealmGate::Reset()
{
    for (SceneObject* each :
         {&m_SwitchBoardBlack->ThisObject(), &m_SwitchBoardWhite->ThisObject(), m_DoorVortexEffect.Get()}) {
        each->KillTweens();
        each->SetActive(false);
    }
    AnviloUtility::DestroyAllChild(*m_VortexProps);
}

Routine SwitchBoardMenu_SecretRealmGate::ShowSwitchBoardAnim(std::vector<Ref<SceneObject>> things,
                                                             Ref<SceneObject> gate)
{
    constexpr float FadeTime = 0.2f, OpenTime = 0.5f, Large = 3, Huge = 5;
    // The things change parent before Whirl reads their positions, because angle and radius are
    // measured from the centre of this one.
    for (const Ref<SceneObject>& each : things)
        each->SetParent(m_VortexProps.Get());
    m_SwitchBoardBlack->SetActive(true);
    m_SwitchBoardBlack->SetAlpha(0);
    m_SwitchBoardBlack->FadeTo(1, FadeTime);
    if (gate) {
        gate->SetParent(m_VortexProps.Get());
        gate->SetAsFirstSibling();
        gate->WorldMoveTo(*m_DoorVortexEffect, OpenTime).Delay(FadeTime);
        gate->ScaleTo(Large, OpenTime).Delay(FadeTime);
    }
    SoundExtension::PlayAudio(SoundType::SFX_SpringSecret_Open_Gate);
    // Lasts as long as the gate needs: 0.2 seconds of delay and 0.5 of moving and growing.
    co_await Seconds(FadeTime + OpenTime);
    m_DoorVortexEffect->SetActive(true);
    co_await Whirl(std::move(things));
    if (gate)
        gate->ScaleTo(Huge, FadeTime);
    // White must cover everything before the dark, the vortex and the gate are taken away beneath
    // it.
    m_SwitchBoardWhite->SetActive(true);
    m_SwitchBoardWhite->SetAlpha(0);
    co_await m_SwitchBoardWhite->FadeTo(1, FadeTime);
    m_SwitchBoardBlack->SetActive(false);
    m_DoorVortexEffect->SetActive(false);
    AnviloUtility::DestroyAllChild(*m_VortexProps);
}

Routine SwitchBoardMenu_SecretRealmGate::Whirl(std::vector<Ref<SceneObject>> things)
{
    constexpr float Gone = 20, ArmSpeed = 1.8f, UntilPulled = 0.4f, Pull = 1500;
    std::vector<VortexProp> props(things.begin(), things.end());
    for (float time = 0; !props.empty(); time += Clock::Get().Delta()) {
        // For 0.4 seconds things just circle, then the pull grows steadily: after one second it is
        // 1500 * 0.6 = 900 a second.
        for (VortexProp& prop : props)
            prop.Turn(ArmSpeed * time, Pull * std::max(time - UntilPulled, 0.0f), Clock::Get().Delta());
        // Whatever comes within 20 of the centre is destroyed and leaves the list; the loop ends
        // when the list is empty, and at once if there was nothing to whirl.
        std::erase_if(props, [](const VortexProp& prop) {
            if (prop.Radius <= Gone)
                prop.Thing->Destroy();
            return prop.Radius <= Gone;
        });
        co_await NextFrame();
    }
}

void SwitchBoardMenu_SecretRealmGate::ShowSwitchBoardWhiteFadeOutAnim()
{
    constexpr float Time = 0.3f;
    m_SwitchBoardWhite->FadeTo(0, Time).OnComplete([this] { m_SwitchBoardWhite->SetActive(false); });
}
