/*
 * Carries out the visible side of the steps that UIForm drives: Show calls Appear, Hide calls
 * Disappear and Cover calls GoBelow. The pop is a tween kept in popping, and both Appear and
 * Disappear stop it before they do anything else, so no two pops pull at one scale.
 */
#include "game/ui/PopupMenuForm.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/UIEntryAnimator.h"
#include "game/ui/UIGroup.h"

FORM(PopupMenuForm)

void PopupMenuForm::WhenCreated()
{
    UIType = UIFormType::PopupUI;
    UIForm::WhenCreated();
}

void PopupMenuForm::StopPopping()
{
    popping.Kill();
    if (!cachedTransform)
        return;
    // A pop that is cut off midway would leave the object at 1.03 or 0.99, so the scale is set
    // back by hand.
    cachedTransform->KillTweens();
    cachedTransform->SetScale(1);
}

void PopupMenuForm::Appear()
{
    StopPopping();
    if (bgImage)
        bgImage->SetColor(Color());
    // From 1 up to 1.03, down to 0.99 and back to 1: 0.12 + 0.1 + 0.1 = 0.32 seconds in all.
    if (cachedTransform)
        popping = Sequence()
                      .Append(cachedTransform->ScaleTo(1.03f, 0.12f))
                      .Append(cachedTransform->ScaleTo(0.99f, 0.1f))
                      .Append(cachedTransform->ScaleTo(1, 0.1f))
                      .LinkTo(&cachedTransform->ThisObject());
    SetActive(true);
    SoundExtension::PlayUIOpenSound();
}

void PopupMenuForm::Disappear()
{
    StopPopping();
    SetActive(false);
    if (Group() && Group()->UIFormCount() == 0)
        SoundExtension::PlayUIOpenSound();
}

void PopupMenuForm::GoBelow()
{
    const UIForm* top = Group() ? Group()->CurrentUIForm() : nullptr;
    if (top && AnviloUtility::GetTypeName(top) != "LoadingMenu") // the popup stays in sight below the loading sign
        SetActive(false);
}

bool PopupMenuForm::PlayEntry(Action onFinished)
{
    UIEntryAnimator* animator = EntryAnimator();
    // No fade of the root here, since Appear already moves the whole popup. On false, onFinished
    // is not called.
    return animator && animator->Play({}, std::move(onFinished), false);
}
