#pragma once

#include "engine/scene/SceneObject.h"

// A control that is laid over the dark of a guide for a while. It leaves an empty place of its size behind, so that its
// neighbours stay where they are, and returns to it exactly. If that place has gone meanwhile, so does the control.
// Where the place moves, as when a banner needs room, it goes along.
class LiftedControl {
public:
    LiftedControl(Placed& control, const Placed& above);
    void PutBack();
    Vec3 Follow(); // answers how far it went
    bool IsPlaceInSight() const { return place && place->IsActiveInTree(); }
    bool Is(const Placed& other) const { return control && &*control == &other.ThisObject(); }

private:
    Ref<SceneObject> control;
    Ref<SceneObject> place;
    Vec3 home; // where that was
};
