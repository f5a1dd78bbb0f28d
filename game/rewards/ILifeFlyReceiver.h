#pragma once

#include "engine/core/Geometry.h"

// Where lives fly to. It registers with FlyReceivers.
class ILifeFlyReceiver {
public:
    virtual ~ILifeFlyReceiver() = default;
    virtual Vec3 LifeFlyTargetPos() const = 0; // in the world
    virtual void OnLifeFlyHit() = 0;
    virtual void OnLifeFlyEnd() = 0;
};
