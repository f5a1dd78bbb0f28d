#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"

#include <functional>

// Stars that fly to what they pay for, one after another. However many are paid, no more fly than stand below it in the
// layout.
class StarFlight : public Component {
public:
    // Told of each that lands, and whether it is the last.
    using Landed = std::function<void(bool isLast)>;
    void PlayStarFlyingAnim(int starNum, const Placed& from, const Placed& target, const Landed& onLanded);
    void Stop();

private:
    static Routine Fly(Ref<SceneObject> star, float delay, Ref<SceneObject> from, Ref<SceneObject> target,
                       Action onLanded);

    FIELDS(StarFlight, Component)
};
