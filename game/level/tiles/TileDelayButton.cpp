/*
 * Answers taps on a tile a moment after they come and moves its body under the finger. Click locks
 * the button, waits and then raises Clicked, whose handler from OnInit gives sound and vibration
 * before it calls the owner. ShowPressed runs beside this and only changes looks and order.
 */
#include "game/level/tiles/TileDelayButton.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(TileDelayButton)

void TileDelayButton::OnInit(Action onClickCall)
{
    OnClick([this, onClickCall = std::move(onClickCall)] {
        // DisableAnim silences the sound, but the vibration and the callback still come.
        if (!DisableAnim)
            SoundExtension::PlayAudio(SoundType);
        AnviloUtility::PlayerVibrator(EVibatorType::VeryShort);
        AnviloUtility::InvokeSafely(onClickCall);
    });
}

void TileDelayButton::OnReset()
{
    Clicked.Clear();
    // A tap still waiting for its answer is dropped, or it would reach whoever uses the button
    // next.
    pending.Kill();
    Shrinking().KillTweens();
    Shrinking().SetScale(1);
    SetInteractable(true);
    IsRecordSiblingIndex = DisableAnim = DisableButtonAnim = false;
}

// Tiles are taken as fast as one can, but not by the second tap on what has just closed over them.
bool TileDelayButton::TakesTapAfter(const PointerListener* before) const
{
    return !before || dynamic_cast<const TileDelayButton*>(before);
}

void TileDelayButton::Click()
{
    if (!IsInteractable())
        return;
    if (delayTime <= 0)
        return Clicked();
    SetInteractable(false);
    pending = DelayedCall(this, delayTime, [this] {
                  // Unlocked before the handlers run, so that a handler which locks the button, as
                  // a tile leaving the board does, has the last word.
                  SetInteractable(true);
                  Clicked();
              }).Unscaled();
}

void TileDelayButton::ShowPressed(bool isPressed)
{
    if (DisableAnim)
        return;
    if (IsRecordSiblingIndex && isPressed) {
        curSiblingIndex = SiblingIndex();
        SetAsLastSibling();
    } else if (IsRecordSiblingIndex) {
        SetSiblingIndex(curSiblingIndex);
    }
    if (DisableButtonAnim)
        return;
    Shrinking().KillTweens();
    isPressed ? Press() : SpringBack();
}

void TileDelayButton::Press()
{
    Placed& body = Shrinking();
    // A type other than Small or Big does not move when pressed.
    if (BtnAnimType == BtnAnimType::Small)
        motion = body.ScaleTo(0.88f, 0.1f);
    if (BtnAnimType != BtnAnimType::Big)
        return;
    recordVect = body.LocalPosition();
    Sequence()
        .Append(body.ScaleTo(1.4f, 0.2f).Ease(Ease::OutSine))
        .Append(body.ScaleTo(1.3f, 0.05f).Ease(Ease::OutSine))
        .OwnedBy(&body.ThisObject());
    // Floating and swaying begin after 0.25 seconds, just when the growth of 0.2 + 0.05 is over.
    body.MoveBy({0, 24}, 4).Ease(HoverAnimationCurve1).Loops(-1).Delay(0.25f);
    body.RotateTo(6, 4).Ease(HoverAnimationCurve).Loops(-1).Delay(0.25f);
}

void TileDelayButton::SpringBack()
{
    Placed& body = Shrinking();
    auto settle = [this](Tween tween) {
        BtnAnimType == BtnAnimType::Big ? tween.Ease(NoHoverAnimationCurve) : tween.Ease(Ease::OutBack);
    };
    // Width and height take separate random times, so the body wobbles as it returns.
    settle(body.ScaleXTo(1, Dice().Range(AnimTimes.first, AnimTimes.second)));
    settle(body.ScaleYTo(1, Dice().Range(AnimTimes.first, AnimTimes.second)));
    if (BtnAnimType != BtnAnimType::Big)
        return;
    // The floating was cut off wherever it was; the body goes back to the place noted in Press.
    body.SetLocalPosition(recordVect);
    body.RotateTo(0, 0.1f);
}
