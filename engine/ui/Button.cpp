/*
 * Turns pointer events into a shrinking motion and a click. A press counts only for button 0 while
 * interactable, and letting go undoes only a press that counted; the click asks again whether the
 * button is interactable.
 */
#include "engine/ui/Button.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/TapArea.h"

COMPONENT(Button)

void Button::WhenCreated()
{
    if (auto* face = Get<Graphic>())
        face->SetTakesTaps(true);
    else
        GetOrAdd<TapArea>();
}

void Button::OnClick(Action action)
{
    Clicked.Clear();
    Clicked.Add(std::move(action));
}

bool Button::IsInteractable() const
{
    return isInteractable && !IsLocked();
}

void Button::Click()
{
    if (IsInteractable())
        Clicked();
}

bool Button::PointerDown(const PointerEvent& event)
{
    if (event.button == 0 && event.isMeant && IsInteractable()) {
        isPressed = true;
        ShowPressed(true);
    }
    return true;
}

void Button::PointerUp(const PointerEvent&)
{
    if (std::exchange(isPressed, false))
        ShowPressed(false);
}

void Button::PointerClick(const PointerEvent& event)
{
    if (event.button == 0)
        Click();
}

SceneObject& Button::Shrinking() const
{
    SceneObject* body = Body.Get();
    return body ? *body : ThisObject();
}

void Button::ShowPressed(bool pressed)
{
    SceneObject& shrinking = Shrinking();
    // A motion cut short leaves the scale somewhere in between, so the resting scale is read only
    // when none was running.
    if (motion.IsAlive())
        motion.Kill();
    else if (pressed)
        restingScale = shrinking.Scale();
    if (pressed)
        motion = shrinking.ScaleTo(restingScale * pressedScale, 0.1f).Unscaled();
    else
        motion = shrinking.ScaleTo(restingScale, 0.2f).Ease(Ease::OutBack, 2.5f).Unscaled();
}

void Button::WhenDisabled()
{
    // The exchange comes first so that it always runs: behind a true IsAlive it would be skipped
    // and isPressed would stay set.
    bool isShrunk = std::exchange(isPressed, false) || motion.IsAlive();
    motion.Kill();
    if (isShrunk)
        Shrinking().SetScale(restingScale);
}
