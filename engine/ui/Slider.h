#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/Pointer.h"

// A value between two ends: a progress bar, or a control with a handle to drag. The child "Fill" shows the part done,
// the child "Handle" stands at its end; both may be missing.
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
    bool WantsDrags() const override { return isInteractable; }
    void Drag(const PointerEvent& event) override;

protected:
    void WhenCreated() override;
    void WhenResized() override;

private:
    void Follow(const PointerEvent& event);
    void Show();
    float value = 0;
    float from = 0;
    float to = 1;
    bool isWhole = false;
    bool isInteractable = false;
    Ref<SceneObject> Fill;
    Ref<SceneObject> Handle;

    FIELDS(Slider, PointerListener, value, from, to, isWhole, isInteractable, Fill, Handle)
};
