#pragma once

#include "engine/scene/Component.h"

// A clip of a ParentTrack while its timeline plays: moves the bound object below another, once for each time it plays.
class SetParentBehaviour {
public:
    void ProcessFrame(SceneObject* bound);
    void OnBehaviourPause() { executed = false; }

    Ref<SceneObject> targetParent;
    bool worldPositionStays = true;
    bool executed = false;
};
