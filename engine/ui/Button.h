#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/PointerListener.h"

// Can be tapped, all over its rectangle and wherever its pictures stand out of it. Shrinks while it is pressed; does
// nothing while it, or a group above, is not interactable, but still catches the taps. What shrinks is the child
// "Body", so that the button itself stays free for other motions; without one, it is the whole button.
class Button : public PointerListener {
public:
    Event<> Clicked;
    void OnClick(Action action); // in place of all actions before
    bool IsInteractable() const;
    void SetInteractable(bool interactable) { isInteractable = interactable; }
    void SetBody(Ref<SceneObject> newBody) { Body = newBody; }
    virtual void Click(); // as if it were tapped

    bool PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;
    void PointerClick(const PointerEvent& event) override;

protected:
    virtual void ShowPressed(bool pressed);
    void WhenCreated() override;
    void WhenDisabled() override;
    SceneObject& Shrinking() const;

    bool isInteractable = true;
    float pressedScale = 0.88f;
    OptionalRef<SceneObject> Body;
    Tween motion; // of what shrinks: who is hidden meanwhile has its size again

private:
    bool isPressed = false;
    Vec3 restingScale{1, 1, 1};

    FIELDS(Button, PointerListener, isInteractable, pressedScale, Body)
};
