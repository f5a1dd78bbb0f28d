/*
 * Brings one card from its place in the album to the middle of the screen and back. Open passes
 * the card and its place along as user data, OnInit fills the panel from them, and OnShow plays
 * the way in. isAtRest becomes true only at the end of that, and OnClose waits for it.
 */
#include "game/progression/cards/album/ShowCardPanel.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardUtil.h"
#include "game/ui/GameUIComponent.h"

FORM(ShowCardPanel)

namespace {

constexpr float Time = 0.2f;
constexpr float InAlbum = 0.93f;

} // namespace

void ShowCardPanel::Open(const CardInfo& card, Vec3 place, Action taken, Action returned)
{
    SoundExtension::PlayUISound("SFX_UI_open");
    GameManager::UI().ShowUIForm(
        CardLook::Form("ShowCardPanel"),
        [taken = std::move(taken), returned = std::move(returned)](UIForm& form) {
            // The caller hears of it when the form is there, and again when it is fully hidden.
            taken();
            form.onHideCompleteAction += returned;
        },
        nullptr, Opening{card, place});
}

void ShowCardPanel::OnInit(const Value& userData)
{
    opening = userData ? userData.As<Opening>() : Opening{DTCardInfoData::Get().CardInfos.at(0), {}};
    isAtRest = false;
    cardItem->Init(opening.card);
    cardItem->Settle();
    cardTitle->SetTerm(CardLook::Card(opening.card.CardID));
    notOwnDes->SetActive(!cardItem->IsFound());
    delayButton->OnInit([this] { OnClose(); });
}

void ShowCardPanel::OnShow()
{
    const Vec3 Middle{0, 170}, BelowScreen{0, -1100};
    // The card grows past its size and settles: a found one goes to 2.184 and back to 1.95, a
    // missing one to 1.68 and back to 1.5.
    const float size = cardItem->IsFound() ? 1.95f : 1.5f;
    blackBg->SetAlpha(0);
    blackBg->FadeTo(0.95f, Time);
    Rays->SetActive(cardItem->IsFound());
    Rays->SetScale(0);
    Rays->ScaleTo(3.2f, 0.4f);
    cardItem->SetWorldPosition(opening.place);
    cardItem->SetScale(InAlbum);
    cardItem->LocalMoveTo(Middle, Time);
    textArea->SetLocalPosition(BelowScreen);
    Sequence()
        .Append(cardItem->ScaleTo(size * 1.12f, Time))
        .Join(textArea->LocalMoveTo({0, 60}, Time))
        .Append(cardItem->ScaleTo(size, 0.1f))
        .Join(textArea->LocalMoveTo({}, 0.1f))
        .OwnedBy(this)
        .OnComplete([this] { isAtRest = true; });
}

void ShowCardPanel::OnClose()
{
    // Taps on the way in do nothing, and a second tap cannot start the way back again.
    if (!std::exchange(isAtRest, false))
        return;
    CardUtil::RemoveNew(opening.card);
    KillTweens();
    blackBg->FadeTo(0, Time);
    Rays->ScaleTo(0, Time);
    textArea->LocalMoveTo({0, -1100}, Time);
    cardItem->WorldMoveTo(opening.place, Time);
    // The form closes only when the card has arrived. The base is called by name, since this
    // class's own OnClose would return at once with isAtRest false.
    cardItem->ScaleTo(InAlbum, Time).OnComplete([this] { UIForm::OnClose(); });
}
