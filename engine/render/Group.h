#pragma once

#include "engine/scene/Component.h"

// Fades and locks everything below it together.
class Group : public Component {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float newAlpha);
    bool TakesTaps() const { return takesTaps; } // off: taps go through to what lies behind
    void SetTakesTaps(bool takes) { takesTaps = takes; }
    bool IsInteractable() const { return isInteractable; } // off: buttons below catch taps and do nothing
    void SetInteractable(bool interactable) { isInteractable = interactable; }
    bool IgnoresParents() const { return ignoresParents; }
    void SetIgnoresParents(bool ignores);

private:
    float alpha = 1;
    bool takesTaps = true;
    bool isInteractable = true;
    bool ignoresParents = false;
    FIELDS(Group, Component, alpha, takesTaps, isInteractable, ignoresParents)
};
