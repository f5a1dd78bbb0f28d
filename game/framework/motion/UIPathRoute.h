#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>

// Lets a copy of something fly to a place along a route that stands in the layout: the first child of routeParent is
// the start, the others are points of the way.
class UIPathRoute : public Component {
public:
    // onHit gets the copy, and with it the care for it.
    void FlyEffectTo(const Placed& originItem, Vec3 targetPosition, float useTime,
                     std::function<void(SceneObject&)> onHit);

private:
    Ref<SceneObject> routeParent;
    Ref<SceneObject> ablePanel; // holds the route, and is stretched down to the target

    FIELDS(UIPathRoute, Component, routeParent, ablePanel)
};
