/*
 * Fills one set's entry in the album and switches it between its looks. Init must come first, for
 * the other methods work with the set it stores. Refresh derives the look from the album's data
 * and isOffered, and can be called at any time. OfferClaim sets isOffered and plays the change
 * from bar to button, with a Refresh in its middle.
 */
#include "game/progression/cards/album/CardSetItem.h"

#include "engine/scene/LayoutLook.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/album/CardSetBookMenu.h"

COMPONENT(CardSetItem)

void CardSetItem::Init(const CardSet& shown)
{
    cardSet = shown.CardSetID;
    isOffered = false;
    SetName("Set" + std::to_string(cardSet));
    cover->SetSprite(CardLook::Card(cardSet));
    banner->SetSprite(CardLook::SetBanner(cardSet));
    setName->SetTerm(CardLook::Card(cardSet));
    setName->SetMaterialPreset(CardLook::Letters(cardSet));
    AnviloUtility::SetBtnEvent(*button, [this] { CardSetBookMenu::Open(cardSet); });
    claimBtn->OnInit([this] { CardSetBookMenu::Open(cardSet); });
    Refresh();
}

void CardSetItem::Refresh()
{
    const CardModel& album = CardModel::Instance();
    const bool isDone = album.Data.CardCompletedSets.contains(cardSet);
    // OfferClaim's sequence belongs to the slider's object, so this stops it as well. The scale
    // has to be put back because that sequence leaves the bar at 0.
    claimButton->KillTweens();
    simpleSlider->KillTweens();
    simpleSlider->SetScale(1);
    // A completed set wins over an offered one, so the button goes once the prize was taken.
    ApplyLook(*this, isDone ? "done" : isOffered ? "full" : "open");
    effect1->SetActive(false); // it would burst again whenever a page is left
    simpleSlider->Show(album.CardSetCollectNum(cardSet), CardModel::CardSetSize);
    newTag->SetActive(CardUtil::HasNew(cardSet));
}

void CardSetItem::Appear(float delay)
{
    constexpr float Below = 60, Time = 0.5f;
    canvas->SetAlpha(0);
    canvas->SetLocalPosition({0, -Below});
    canvas->FadeTo(1, Time).Ease(Ease::OutCubic).Delay(delay);
    canvas->LocalMoveTo({}, Time).Ease(Ease::OutBack).Delay(delay);
}

// The bar shrinks, and the button bursts out of its place.
void CardSetItem::OfferClaim(float delay)
{
    constexpr float Size = 0.48f;
    // The order matters: isOffered is set only for a claimable set, so one that is not complete
    // yet can still be offered by a later call.
    if (!CardSeason::IsClaimable(cardSet) || std::exchange(isOffered, true))
        return;
    Sequence()
        .Wait(delay)
        .Append(simpleSlider->ScaleTo(1.1f, 0.2f))
        .Append(simpleSlider->ScaleTo(0, 0.1f))
        .Then([this] {
            // Before the lines below, because it turns off the effect that they turn on.
            Refresh();
            claimButton->SetScale(0);
            effect1->SetActive(true);
            SoundExtension::PlayAudio("Card_Collection_Set_Completed_Shrink_Tips");
            AnviloUtility::PlayerVibrator(EVibatorType::Medium);
            claimButton->ScaleTo(Size, 0.25f).Ease(Ease::OutBack);
        })
        .OwnedBy(&simpleSlider->ThisObject());
}
