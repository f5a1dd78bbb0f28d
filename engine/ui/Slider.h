#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/PointerListener.h"

// A value between two ends: a progress bar, or a control with a handle to drag. The child "Fill" shows the part done,
// and is laid out as it looks when full; the child "Handle" stands at its end. Both may be missing.
class Slider : public PointerListener {
public:
    Event<float> Changed;
    float Value() const { return value; }
    void SetValue(float newValue, bool tells = true); // kept between the ends
    void SetRange(float from, float to);
    float Part() const; // 0 to 1
    void SetInteractable(bool interactable) { isInteractable = interactable; }
    Tween ValueTo(float value, float seconds);

    bool PointerDown(const PointerEvent& event) override;
    bool WantsDrags(Vec2 direction) const override;
    void Drag(const PointerEvent& event) override;

protected:
    void WhenCreated() override;
    void WhenResized() override;

private:
    bool CanBeMoved() const { return isInteractable && !IsLocked(); }
    Rect FullFill() const; // in our own units
    void Follow(const PointerEvent& event);
    void Show();

    float value = 0;
    float from = 0;
    float to = 1;
    bool isWhole = false;
    bool isInteractable = false;
    OptionalRef<SceneObject> Fill;
    OptionalRef<SceneObject> Handle;
    Margins fillInset; // when full
    bool isFillMeasured = false;

    FIELDS(Slider, PointerListener, value, from, to, isWhole, isInteractable, Fill, Handle, fillInset, isFillMeasured)
};
