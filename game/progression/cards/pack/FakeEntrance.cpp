#include "game/progression/cards/pack/FakeEntrance.h"

#include "engine/render/Group.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"

COMPONENT(FakeEntrance)

namespace {

constexpr float In = 600, Out = -90, Beyond = -180; // where the strip stands

} // namespace

void FakeEntrance::OnInit(int completedCardSet)
{
    SetActive(false);
    timer->OnReset();
    timer->StartCountdown(CardModel::Instance().CardEndTime());
    isStripOut = false;
    stripTransform->KillTweens();
    stripTransform->SetLocalPosition({In, 0, 0});
    // With 0 there is no completed set; the strip stays inactive, and ShowStripOut then does
    // nothing.
    stripTransform->SetActive(completedCardSet > 0);
    if (completedCardSet == 0)
        return;
    cardSetCover->SetSprite(CardLook::Card(completedCardSet));
    cardSetBanner->SetSprite(CardLook::SetBanner(completedCardSet));
    completeText->SetMaterialPreset(CardLook::Letters(completedCardSet));
}

void FakeEntrance::OnOpen()
{
    KillTweens();
    book->ShowFrame("open", 0);
    // Scale and alpha go to 0 before it becomes active, so that it is not seen at full size first.
    // The book holds its first frame until the fade is over.
    SetScale(0);
    Get<::Group>()->SetAlpha(0);
    SetActive(true);
    Sequence().Append(ScaleTo(1.1f, 0.2f)).Append(ScaleTo(1, 0.1f)).OwnedBy(&ThisObject());
    FadeTo(1, 0.3f).OnComplete([this] { book->PlayThenLoop("open", "open_idle"); });
}

void FakeEntrance::OnPunch()
{
    constexpr float Rest = 0.8f;
    SoundExtension::PlayAudio("Card_Collection_Recycle_Cards");
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    // Punches can follow each other quickly; the last one must not pull at the scale as well.
    mainImageTransform->KillTweens();
    Sequence()
        .Append(mainImageTransform->ScaleTo(0.7f, 0.15f).Ease(Ease::OutCubic))
        .Append(mainImageTransform->ScaleTo(Rest, 0.15f))
        .OwnedBy(&mainImageTransform->ThisObject());
    entranceEffect->Play();
}

void FakeEntrance::ShowStripOut()
{
    // The strip comes out once after each OnInit.
    if (!stripTransform->IsActive() || std::exchange(isStripOut, true))
        return;
    AnviloUtility::PlayerVibrator(EVibatorType::Heavy);
    // It shoots past its place to -180, squeezed to 0.7, and springs back to -90 at full height.
    Sequence()
        .Append(stripTransform->MoveXTo(Beyond, 0.2f))
        .Join(stripTransform->ScaleYTo(0.7f, 0.2f))
        .Then([] {
            AnviloUtility::PlayerVibrator(EVibatorType::Medium);
            SoundExtension::PlayAudio("Card_Collection_Set_Completed_Shrink_Tips");
        })
        .Append(stripTransform->MoveXTo(Out, 0.1f))
        .Join(stripTransform->ScaleYTo(1, 0.1f))
        .OwnedBy(&stripTransform->ThisObject());
}

Routine FakeEntrance::Close()
{
    constexpr float TimeToRead = 1;
    // The way back runs in reverse: a pull out to -180 first, then in to 600, before the book
    // closes.
    if (isStripOut) {
        co_await Seconds(TimeToRead);
        stripTransform->ScaleYTo(0.7f, 0.2f);
        co_await stripTransform->MoveXTo(Beyond, 0.2f);
        stripTransform->ScaleYTo(1, 0.2f);
        co_await stripTransform->MoveXTo(In, 0.2f);
    }
    book->SetClip("close");
    co_await Seconds(book->ClipLength("close"));
    // Both take 0.3 seconds, so waiting for the scale is enough.
    FadeTo(0, 0.3f);
    co_await ScaleTo(0, 0.3f);
    SetActive(false);
}
