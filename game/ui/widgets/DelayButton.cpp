#include "game/ui/widgets/DelayButton.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(DelayButton)

void DelayButton::OnInit(Action onClickCall)
{
    OnClick([this, onClickCall = std::move(onClickCall)] {
        SoundExtension::PlayAudio(SoundType);
        AnviloUtility::PlayerVibrator(EVibatorType::Short);
        AnviloUtility::InvokeSafely(onClickCall);
    });
}

void DelayButton::OnReset()
{
    StopRoutines();
    Clicked.Clear();
    lock.Kill();
    Shrinking().KillTweens();
    Shrinking().SetScale(1);
    SetInteractable(true);
}

void DelayButton::Click()
{
    if (!IsInteractable() || !TryAllowClick(ThisObject()))
        return;
    if (delayTime <= 0)
        return Clicked();
    SetInteractable(false);
    lock = DelayedCall(this, delayTime, [this] {
               SetInteractable(true);
               Clicked();
           }).Unscaled();
}

void DelayButton::WhenStarted()
{
    if (Name() == "Button" && Parent() && !Parent()->Name().empty())
        SetName(Parent()->Name() + "_Button");
}

void DelayButton::ShowPressed(bool isPressed)
{
    ::ShowPressed(Shrinking(), BtnAnimType, isPressed);
}
