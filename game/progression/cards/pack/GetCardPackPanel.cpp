/*
 * Draws the cards of a pack, then plays their show as a chain of routines: the pack comes and
 * tears, the cards burst out and settle, they turn, and a tap sends them into the album. OnInit
 * fixes the draw and the places, and OnShow starts Play. The running routine is kept in one
 * handle, so that a fast open can stop the chain and lay out its end state instead. Both ways meet
 * in OfferToCollect, and whenOver is called after the flight or when the form is hidden.
 */
#include "game/progression/cards/pack/GetCardPackPanel.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Dice.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/motion/ShakeController.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardChangeEventArgs.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/pack/CardPlaces.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <numbers>

FORM(GetCardPackPanel)

namespace {

constexpr float PackScale = 1.5f;
const Vec3 PackMouth{0, 20};

// Beside the straight way, further than the card will end.
Vec3 BurstTowards(Vec3 target)
{
    constexpr float Degree = std::numbers::pi_v<float> / 180;
    // At least 10 degrees to one side or the other, so a card never bursts straight at its place.
    const float aside = Dice().Range(10.0f, 20.0f) * (Dice().Chance(0.5f) ? 1.0f : -1.0f);
    // For a target at (100, 20) the straight way is 0 degrees; with 15 degrees aside and a
    // distance of 490 the card bursts to about (473, 147).
    const float angle = std::atan2(target.y - PackMouth.y, target.x - PackMouth.x) + aside * Degree;
    const float distance = Dice().Range(480.0f, 500.0f);
    return PackMouth + Vec3(std::cos(angle), std::sin(angle)) * distance;
}

void PopUp(SceneObject& prompt)
{
    Sequence().Append(prompt.ScaleTo(1.1f, 0.2f)).Append(prompt.ScaleTo(1, 0.2f)).OwnedBy(&prompt);
}

} // namespace

void GetCardPackPanel::Open(Opening opening)
{
    // The action goes to two holders, the form and ShowUIForm. They share one OnceAction through
    // the pointer, so a call by either counts for both.
    const Action over = [once = std::make_shared<OnceAction>(std::move(opening.whenOver))] { (*once)(); };
    // The original was moved out above, so the wrapper has to be in place before the opening
    // itself is moved away.
    opening.whenOver = over;
    GameManager::UI().ShowUIForm<GetCardPackPanel>(std::move(opening), nullptr, over);
}

void GetCardPackPanel::OnInit(const Value& userData)
{
    const Opening opening = userData ? userData.As<Opening>() : Opening();
    seenBefore = opening.seenBefore;
    whenOver = opening.whenOver;
    // Later stages only read the pack, so stopping, skipping or hiding the show cannot change the
    // result.
    pack = CardUtil::OpenCardPack(opening.level);
    GameManager::Event().Fire(this, CardChangeEventArgs::Create());

    // places[i] is where cards[i] comes to rest, so both have to be built from the same
    // pack.cards.
    places = CardPlaces(static_cast<int>(pack.cards.size()));
    // The callback below only appends; cards left from the last pack would shift every index.
    cards.clear();
    FillList(*cardArea, pack.cards, [this](RigformCardItem& view, const CardInfo& card) {
        view.Init(card);
        // Tweens from an earlier show would overwrite the pose set next, with all cards stacked at
        // the mouth of the pack at half size.
        view.KillTweens();
        view.SetLocalPosition(PackMouth);
        view.SetScale(0.5f);
        view.SetRotation(0);
        cards.emplace_back(&view);
    });
    entrance->OnInit(pack.completedCardSet);
    packRigform->SetClip("idle", true);
    packRigform->SetSkins({"cardbag" + std::to_string(opening.level)});
    packRoot->SetLocalPosition({});
    tapToCollect->SetScale(0);
    fastOpenButton->OnInit([this] { FastOpen(); });
    // BringPack and SpreadCards switch their own parts on. LayOutAtOnce also reads whether
    // cardArea is active to tell how far the show has come.
    packRoot->SetActive(false);
    cardArea->SetActive(false);
    openEffect->SetActive(false);
    fastOpenEffect->SetActive(false);
}

void GetCardPackPanel::OnShow()
{
    constexpr float FadeTime = 0.4f;
    if (!blackBg->IsActive()) { // else a pack was opened just before
        Garden->SetAlpha(0);
        Garden->FadeTo(1, FadeTime);
    }
    blackBg->OnShow(FadeTime, false, 0.9f);
    fastOpenButton->SetActive(true);
    GameManager::UI().HideUIForm("GlobalMaskPanel"); // a step of the arrival may have held off taps
    RewardManager::Instance().HoldOffTaps(false);    // and so may the prizes until now
    playing = Start(Play());
}

Routine GetCardPackPanel::Play()
{
    const Wait pictures = PicturesAreThere(); // while the pack comes
    co_await BringPack();
    // Loading began at the call above, not here. If it ended during the arrival this passes at
    // once; otherwise the pack stands still until the pictures are there or the time is up.
    co_await pictures;
    co_await TearPack();
    co_await SpreadCards();
    co_await TurnCards();
    OfferToCollect();
}

// A card without its picture would be a poor surprise.
Wait GetCardPackPanel::PicturesAreThere() const
{
    constexpr double Longest = 8; // seconds, on a very slow phone
    std::vector<std::string> pictures;
    for (const CardInfo& card : pack.cards)
        pictures.push_back(CardLook::Card(card.CardID));
    // Shared, because loading may end after the wait has timed out, when this function has long
    // returned.
    const auto areThere = std::make_shared<bool>(false);
    Assets::Get().Prepare(pictures, [areThere] { *areThere = true; });
    return Until([areThere, end = Clock::Get().Time() + Longest] { return *areThere || Clock::Get().Time() > end; });
}

Routine GetCardPackPanel::BringPack()
{
    SoundExtension::PlayAudio("Card_Collection_Show_Card_Pack");
    packRoot->SetScale(seenBefore ? 1 : 0.5f);
    if (seenBefore) {
        packRoot->SetWorldPosition(seenBefore->WorldPosition());
        seenBefore->SetActive(false);
    }
    packRoot->SetActive(true);
    // Not awaited: the move runs beside the first scaling, which takes the same 0.3 seconds.
    packRoot->LocalMoveTo({}, 0.3f);
    co_await packRoot->ScaleTo(PackScale * 1.07f, 0.3f);
    co_await packRoot->ScaleTo(PackScale, 0.2f);
}

Routine GetCardPackPanel::TearPack()
{
    SoundExtension::PlayAudio("Card_Collection_Quickly_Open_Card_Pack");
    packRigform->SetClip("open");
    co_await Seconds(0.2f);
    AnviloUtility::PlayerVibrator(EVibatorType::Heavy);
    Camera::Main().GetOrAdd<ShakeController>().StartShake(20, 0.5f, 1);
    co_await Seconds(0.3f);
}

Routine GetCardPackPanel::SpreadCards()
{
    constexpr float Burst = 0.2f, Return = 0.4f;
    openEffect->SetActive(true);
    cardArea->SetActive(true);
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->ScaleTo(1.1f, Burst);
        cards[i]->RotateTo(Dice().Range(-15.0f, 15.0f), Burst);
        cards[i]->LocalMoveTo(BurstTowards(places[i]), Burst);
    }
    // Has to outlast Burst, or the way back would start while the first tweens still move the same
    // cards.
    co_await Seconds(Burst + 0.1f);
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->ScaleTo(1, Return).Ease(Ease::InOutQuad);
        cards[i]->RotateTo(0, Return).Ease(Ease::InOutQuad);
        cards[i]->LocalMoveTo(places[i], Return).Ease(Ease::InOutQuad);
    }
    co_await Seconds(Return);
}

Routine GetCardPackPanel::TurnCards()
{
    // With two known cards and one new, the known ones turn at 0.2 and 0.4 seconds, the new one at
    // 0.86 after a pause of 0.46, and the tap is offered at 1.66.
    constexpr float Apart = 0.2f, Breath = 0.4f, BetweenBothKinds = 0.06f, UntilTheyShine = 0.8f;
    for (const Ref<RigformCardItem>& card : cards)
        if (!card->IsNew()) {
            co_await Seconds(Apart);
            card->FlipCard();
        }
    co_await Seconds(HasDuplicate() && HasNewCard() ? Breath + BetweenBothKinds : Breath);
    if (!HasNewCard())
        co_return;
    // A new card makes no sound of its own when it starts to turn, so one sound is played here for
    // the whole group.
    SoundExtension::PlayAudio("Card_Collection_Flip_Cards");
    for (const Ref<RigformCardItem>& card : cards)
        if (card->IsNew())
            card->FlipCard();
    co_await Seconds(UntilTheyShine);
}

void GetCardPackPanel::OfferToCollect()
{
    // More than looks: OnEscapeBtnClicked reads this button to choose between skipping and
    // collecting.
    fastOpenButton->SetActive(false);
    PopUp(*tapToCollect);
    blackBg->ClickButton().SetInteractable(true);
    blackBg->Get<DelayButton>()->OnInit([this] {
        // Switched off before the flight starts, so that a second tap cannot start it again.
        blackBg->ClickButton().SetInteractable(false);
        playing = Start(Collect());
    });
}

// --- For those who cannot wait

void GetCardPackPanel::FastOpen()
{
    // Play has to stop before the other routine starts, or both would move the same cards.
    playing.Stop();
    fastOpenButton->SetActive(false);
    playing = Start(LayOutAtOnce());
}

Routine GetCardPackPanel::LayOutAtOnce()
{
    constexpr float Blink = 0.15f;
    const Vec3 Below{0, -500};
    // Once cardArea is active, Play has already waited for the pictures. Before that they are
    // asked for again, with a fresh time limit.
    if (!cardArea->IsActive())
        co_await PicturesAreThere(); // the pack is in sight meanwhile
    SoundExtension::PlayAudio("Card_Collection_Quickly_Open_Card_Pack");
    fastOpenEffect->SetActive(true);
    packRoot->KillTweens();
    packRoot->FadeTo(0, Blink);
    cardArea->FadeTo(0, Blink);
    // Everything jumps to its end state while it is faded out, so the jump itself is not seen.
    co_await Seconds(Blink);

    packRoot->SetActive(true);
    packRoot->SetScale(1.4f);
    packRoot->SetLocalPosition(Below);
    packRigform->SetClip("idle2", true);
    packRoot->FadeTo(1, 0.2f);
    for (size_t i = 0; i < cards.size(); ++i) {
        // These are the tweens of the item itself; SetToFinalState does the same for the objects
        // inside it.
        cards[i]->KillTweens();
        cards[i]->SetScale(1);
        cards[i]->SetRotation(0);
        cards[i]->SetLocalPosition(places[i]);
        cards[i]->SetToFinalState();
    }
    AnviloUtility::PlayerVibrator(EVibatorType::Medium);
    cardArea->SetActive(true);
    cardArea->SetScale(0.88f);
    cardArea->FadeTo(1, 0.2f);
    co_await cardArea->ScaleTo(1.05f, 0.2f);
    co_await cardArea->ScaleTo(1, 0.2f);
    OfferToCollect();
}

void GetCardPackPanel::OnEscapeBtnClicked()
{
    // The back key does what a tap would: it skips while the fast button is up, collects once that
    // is offered, and otherwise does nothing.
    if (fastOpenButton->IsActive())
        FastOpen();
    else if (blackBg->ClickButton().IsInteractable())
        blackBg->ClickButton().Click();
}

// --- Into the album

Routine GetCardPackPanel::Collect()
{
    constexpr float UntilBroken = 0.6f, UntilOpen = 0.2f;
    tapToCollect->KillTweens();
    tapToCollect->ScaleTo(0, 0.2f);
    packRoot->FadeTo(0, 0.2f);
    entrance->OnOpen();
    for (const Ref<RigformCardItem>& card : cards)
        card->ConvertToStar();
    if (HasDuplicate())
        SoundExtension::PlayAudio("Card_Collection_Break_Into_Stars");
    // A known card takes 0.4 seconds to shrink and become a star, so the longer wait leaves the
    // star in sight for a moment.
    co_await Seconds(HasDuplicate() ? UntilBroken : UntilOpen);
    co_await FlyIntoAlbum();
    co_await entrance->Close();
    whenOver();
}

Routine GetCardPackPanel::FlyIntoAlbum()
{
    constexpr float Apart = 0.2f;
    const auto left = std::make_shared<size_t>(cards.size());
    // With a new card among three they leave at 0.2, 0.4 and 0.6 seconds, which gives HideSlider
    // time to fade; without one, at 0, 0.2 and 0.4.
    float delay = HasNewCard() ? Apart : 0; // their bars go first
    for (const Ref<RigformCardItem>& card : cards) {
        card->HideSlider();
        card->FlyInto(*entrance, delay).OnEnd([this, left, card](bool hasArrived) {
            // Counted before the check, so that a flight cut short counts too and the wait below
            // can end.
            --*left;
            if (!hasArrived)
                return;
            entrance->OnPunch();
            if (card->CompletesSet())
                entrance->ShowStripOut();
        });
        delay += Apart;
    }
    co_await Until([left] { return *left == 0; });
}

void GetCardPackPanel::OnClose()
{
    constexpr float FadeTime = 0.25f;
    Garden->FadeTo(0, FadeTime);
    // The base class closes the form only when the fade is complete.
    blackBg->FadeTo(0, FadeTime).OnComplete([this] { UIForm::OnClose(); });
}

void GetCardPackPanel::OnReset()
{
    playing.Stop();
    tapToCollect->KillTweens();
    // Collect leaves packRoot at alpha 0 and BringPack does not restore it, so without this the
    // next pack would stay invisible.
    for (const Ref<::Group>& part : {packRoot, cardArea}) {
        part->KillTweens();
        part->SetAlpha(1);
        part->SetScale(1);
    }
}

void GetCardPackPanel::OnHide()
{
    blackBg->OnHide(0);
    whenOver(); // it may be hidden in the middle of it
}

bool GetCardPackPanel::HasCard(bool isNew) const
{
    // An empty pack has neither kind: HasNewCard and HasDuplicate are then both false.
    return std::ranges::any_of(pack.cards, [isNew](const CardInfo& card) { return card.isNewCollect == isNew; });
}
