#include "game/ui/widgets/DelayButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/PerGame.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"

#include <algorithm>

COMPONENT(DelayButton)

namespace {

PerGame<Tween> answer;               // to the last tap
PerGame<Ref<SceneObject>> answering; // the button that was tapped

// Whoever sees nothing yet taps again, and would ask for the same form twice, or pay twice for a chest.
bool IsAnswerOnItsWay(const SceneObject& button)
{
    return *answering == &button && GameManager::HasUI() && GameManager::UI().IsAnythingComing();
}

// Then everything has been decided: who taps something else would pay twice, or lose what the ad is for.
bool IsAdOrPurchaseOnItsWay()
{
    const auto isOpening = [](const char* form) { return GameManager::UI().IsOpening(form); };
    return GameManager::HasUI() && std::ranges::any_of(BackKeyHandler::Waits, isOpening);
}

ANSWER(BackKeyHandler::IsAnswerDue, [] { return answer->IsAlive(); })

} // namespace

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

void DelayButton::WaitUntilSeen(float seconds)
{
    waitsForAll = true;
    lock = DelayedCall(this, seconds, nullptr).Unscaled();
    if (!IsActiveInTree())
        lock.Pause(); // its form is still being made
}

void DelayButton::IgnoreHurriedFinger()
{
    WaitUntilSeen();
    waitsForAll = false;
}

void DelayButton::WhenEnabled()
{
    lock.Resume();
}

bool DelayButton::IsDeaf() const
{
    const bool waits = lock.IsAlive() && (waitsForAll || Pointer::Get().GoesOn());
    return waits || IsAnswerOnItsWay(ThisObject()) || IsAdOrPurchaseOnItsWay();
}

// A tap that will not be taken does not look taken either.
bool DelayButton::PointerDown(const PointerEvent& event)
{
    return IsDeaf() || Button::PointerDown(event);
}

void DelayButton::Click()
{
    if (IsDeaf() || !IsInteractable() || IsOtherWaiting() || !TryAllowClick(ThisObject()))
        return;
    if (delayTime <= 0)
        return Answer();
    SetInteractable(false);
    lock = DelayedCall(this, delayTime, [this] {
               SetInteractable(true);
               // Else its screen was covered just now, and what it leads to would not be seen; or it offers something
               // else since then, and waits until that has been seen.
               if (IsActiveInTree() && lock == *answer)
                   Answer();
           }).Unscaled();
    answer = lock;
}

// One can tap through several popups, whose ways out lie at one place.
bool DelayButton::TakesTapAfter(const PointerListener* before) const
{
    const auto* other = dynamic_cast<const DelayButton*>(before);
    const bool wasButton = !before || dynamic_cast<const Button*>(before);
    return !wasButton || (IsWayOut() && other && other->IsWayOut());
}

// What it leads to may leave no sense in this tap: "Try again" and "Home" cannot both be meant.
bool DelayButton::IsOtherWaiting() const
{
    return answer->IsAlive();
}

void DelayButton::Answer()
{
    answering = Ref<SceneObject>(&ThisObject());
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
    motion = ::ShowPressed(Shrinking(), BtnAnimType, isPressed);
}
