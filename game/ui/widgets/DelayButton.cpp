#include "game/ui/widgets/DelayButton.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/UIForm.h"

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
    Clicked.Clear();
    Rest();
}

void DelayButton::Rest()
{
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
        return Answer();
    SetInteractable(false);
    lock = DelayedCall(this, delayTime, [this] {
               SetInteractable(true);
               Answer();
           }).Unscaled();
}

void DelayButton::Answer()
{
    UIForm* form = Clicked.IsEmpty() && IsWayOut() ? GetAbove<UIForm>() : nullptr;
    if (form)
        OnInit([form = Ref<UIForm>(form)] { form->OnClose(); });
    Clicked();
}

bool DelayButton::IsWayOut() const
{
    constexpr std::string_view Names[] = {"Close_Btn", "closeButton", "CloseButton", "CloseBtn", "closeBtn"};
    return closes || std::find(std::begin(Names), std::end(Names), Name()) != std::end(Names);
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
