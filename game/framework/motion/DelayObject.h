#pragma once

#include "engine/core/Ref.h"

class SceneObject;

// One of the objects that a SetDelayTime shows in turn.
struct DelayObject {
    float delayTime = 0; // seconds after the start; 0: never
    Ref<SceneObject> delayObject;
    bool isLoop = false; // the count begins anew when it is shown
};
