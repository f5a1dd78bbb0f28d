/*
 * Runs the motions of one player card: popping up, shrinking away, taking the stamp and dimming.
 * Play finds a motion by its name and starts it in place of the one before, so a card has one at a
 * time. Dimming starts from the colours noted at creation, so it can be repeated without the card
 * growing darker.
 */
#include "game/events/competitions/cup/WorldCupLevelUpPlayer.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <map>

COMPONENT(WorldCupLevelUpPlayer)

void WorldCupLevelUpPlayer::WhenCreated()
{
    // The stamp is left out, so that it keeps its full colour on a dimmed card.
    for (Graphic* graphic : GetAllBelow<Graphic>(true))
        if (graphic != FailImage.Get())
            parts.push_back({graphic, graphic->GetColor()});
}

void WorldCupLevelUpPlayer::Reset()
{
    playing.Stop();
    KillTweens();
    SetLight(1);
    SetScale(0);
    FailImage->SetActive(false);
}

void WorldCupLevelUpPlayer::Play(std::string_view motion)
{
    using Card = WorldCupLevelUpPlayer;
    static const std::map<std::string_view, Routine (Card::*)()> Motions{
        {"PlayEnterAnim", &Card::PlayEnterAnim},
        {"PlayExitAnim", &Card::PlayExitAnim},
        {"PlayDefeatSequence", &Card::PlayDefeatSequence},
        {"PlayFailStatusAnim", &Card::PlayFailStatusAnim}};
    const auto found = Motions.find(motion);
    // An unknown name leaves the running motion as it is.
    if (found == Motions.end())
        return;
    playing.Stop();
    KillTweens(true);
    playing = Start((this->*found->second)());
}

Routine WorldCupLevelUpPlayer::PlayEnterAnim()
{
    SetScale(0);
    co_await ScaleTo(1, 0.42f).Ease(Ease::OutBack).Unscaled();
}

Routine WorldCupLevelUpPlayer::PlayExitAnim()
{
    co_await ScaleTo(0, 0.32f).Ease(Ease::InBack).Unscaled();
}

// The stamp comes down on the card, which gives way.
Routine WorldCupLevelUpPlayer::PlayDefeatSequence()
{
    constexpr float Above = 2.6f, Punch = 0.18f;
    FailImage->SetActive(true);
    FailImage->SetScale(Above);
    co_await FailImage->ScaleTo(1, 0.38f).Ease(Ease::InBack).Unscaled();
    co_await HeadImage->PunchScale({Punch, Punch, Punch}, 0.28f, 10, 0.5f).Unscaled();
    co_await PlayFailStatusAnim();
}

Routine WorldCupLevelUpPlayer::PlayFailStatusAnim()
{
    constexpr float Out = 0.5f;
    co_await TweenNumber(1, Out, 0.2f, [this](float light) { SetLight(light); }).Unscaled();
}

void WorldCupLevelUpPlayer::SetLight(float light)
{
    constexpr float Readable = 0.85f;
    for (const auto& [graphic, color] : parts) {
        // At light 0.5 a channel of 0.8 falls to 0.4, but on the name to 0.68, so that it can
        // still be read.
        const float own = graphic == NameText.Get() ? std::max(light, Readable) : light;
        graphic->SetColor({color.r * own, color.g * own, color.b * own, color.a});
    }
}
