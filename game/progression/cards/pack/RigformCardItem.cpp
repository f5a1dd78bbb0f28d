/*
 * Takes one card from its closed pose to its flight into the album. Init comes first, as it also
 * undoes what an earlier card left on the view; then FlipCard turns it, or SetToFinalState jumps
 * to the turned pose. Movement is split over the item itself, card and Face, so that flying,
 * leaping and turning each have a scale of their own and can overlap.
 */
#include "game/progression/cards/pack/RigformCardItem.h"

#include "engine/render/Group.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardModel.h"

COMPONENT(RigformCardItem)

namespace {

constexpr float CardOriginalScale = 0.65f;
constexpr const char* Turn = "cilck";

} // namespace

void RigformCardItem::Init(const CardInfo& drawn)
{
    Show(drawn, "back");
    rigform->SetClip(Turn);
    // Holds the turning clip still until TurnOver or SetToFinalState lets it go.
    rigform->SetFrozen(true);
    newTag->SetActive(false);
    simpleSlider->SetActive(IsNew());
    // CompletesSet later compares the two numbers given here.
    simpleSlider->Show(CardModel::Instance().CardSetCollectNum(info.CardSetID), CardModel::CardSetSize);
    ShowSlider(false);
    AnviloExtension::SetItemAddText(*starNum, info.CardStar, true);
    Face->KillTweens();
    // The turn squeezes only x, so y still holds the true size, even if a turn was cut short.
    Face->SetScale(Face->Scale().y);
    card->SetScale(CardOriginalScale);
    card->SetRotation(0);
    star->SetScale(0);
    for (const Ref<Particles>& effect : {bgEffect, cardEffect, starEffect})
        effect->SetActive(false);
}

void RigformCardItem::FlipCard()
{
    if (IsNew())
        return LeapAndShine();
    SoundExtension::PlayAudio("Card_Collection_Flip_Cards");
    TurnOver();
}

// It gets narrow, and its front opens in the light.
void RigformCardItem::TurnOver()
{
    constexpr float Narrow = 0.05f, MomentOfLight = 0.24f;
    Sequence()
        .Append(Face->ScaleXTo(Narrow, 0.12f).Ease(Ease::InQuad))
        .Then([this] {
            rigform->SetFrozen(false);
            // The clip jumps ahead at the moment Face is narrowest, 0.12 seconds into the turn, so
            // the change of picture hardly shows.
            rigform->SetClipTime(MomentOfLight);
            newTag->SetActive(IsNew());
        })
        .Append(Face->ScaleXTo(Face->Scale().y, 0.2f).Ease(Ease::OutBack))
        .OwnedBy(&Face->ThisObject());
}

// It crouches, rises while it turns, and lands in its own light.
void RigformCardItem::LeapAndShine()
{
    // Factors of the resting scale: 1.18 gives 0.65 * 1.18 = 0.767, and the last step, 1, ends at
    // exactly 0.65. TurnOver starts after 0.04 seconds and runs beside the steps that follow it.
    const auto to = [this](float scale, float seconds) { return card->ScaleTo(CardOriginalScale * scale, seconds); };
    Sequence()
        .Append(to(0.96f, 0.04f))
        .Then([this] { TurnOver(); })
        .Append(to(0.92f, 0.04f))
        .Append(to(1.18f, 0.47f))
        .Wait(0.1f)
        .Append(to(1.3f, 0.08f))
        .Then([this] {
            AnviloUtility::PlayerVibrator(EVibatorType::Medium);
            SoundExtension::PlayAudio("Card_Collection_Show_New_Cards");
            cardEffect->SetActive(true);
        })
        .Append(to(0.9f, 0.03f))
        .Append(to(1, 0.06f))
        .Join(simpleSlider->FadeTo(1, 0.2f))
        .Then([this] { bgEffect->SetActive(true); })
        .OwnedBy(&card->ThisObject());
}

void RigformCardItem::SetToFinalState()
{
    // A turn may be half done; its tweens have to go first, or they would overwrite the pose set
    // here.
    card->KillTweens();
    card->SetScale(CardOriginalScale);
    Face->KillTweens();
    Face->SetScale(Face->Scale().y);
    rigform->SetFrozen(false);
    rigform->SetClip("idle");
    newTag->SetActive(IsNew());
    ShowSlider(IsNew());
    bgEffect->SetActive(IsNew());
    cardEffect->SetActive(false);
}

void RigformCardItem::ShowSlider(bool isShown)
{
    simpleSlider->KillTweens();
    // Only the alpha changes; whether there is a bar at all was settled in Init.
    simpleSlider->Get<::Group>()->SetAlpha(isShown ? 1 : 0);
}

void RigformCardItem::ConvertToStar()
{
    if (IsNew())
        return;
    card->ScaleTo(0, 0.2f).OnComplete([this] {
        star->ScaleTo(1, 0.2f).Ease(Ease::OutBack);
        starEffect->SetActive(true);
    });
}

void RigformCardItem::HideSlider()
{
    simpleSlider->FadeTo(0, 0.2f);
    bgEffect->SetActive(false);
}

Tween RigformCardItem::FlyInto(const Placed& album, float delay)
{
    constexpr float Flight = 0.5f;
    card->RotateTo(-30, Flight).Ease(Ease::InCubic).Delay(delay);
    ScaleTo(0, Flight).Ease(Ease::InCubic).Delay(delay);
    // Turn, shrinking and move share length and delay, so the end of the returned move stands for
    // all three.
    return WorldMoveTo(album, Flight).Ease(Ease::InCubic).Delay(delay);
}
