#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"

#include <string>

// Something that jumps into a button of the map. By itself it crouches, leaps and is gone, and the button gives way.
// Positions are those of its body, counted from where the object stands.
class EntranceFlyObject : public Component {
public:
    virtual void OnInit(const std::string& assetName, int num) {}
    virtual void OnReset();
    virtual void OnRelease();
    virtual void ShowFlyToTargetAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime);
    virtual void ShowFlyToTargetAnimAndNarrow(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime);
    virtual void ShowFlyObjectReachAnim(SceneObject* target);
    virtual void FadeFlyObject(float value, float time) {} // 0: cannot be seen

    Action onFlyObjectReach;  // it has landed
    Action onAllAnimComplete; // and the button has come to rest

protected:
    // How long each phase of a leap takes, in seconds.
    struct Leap {
        float fade = 0.4f;
        float wobble[3] = {0.13f, 0.1f, 0.1f};
        float crouch = 0.15f;
        float stretch = 0.1f;
        float flight = 0.3f;
        float height = 110;
        bool narrows = false;
    };
    void LeapTo(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime, const Leap& leap);
    void Appear(Vec3 startPos, float fade);
    void Jump(Sequence& sequence, Vec3 targetPos, SceneObject* target, const Leap& leap);

    Ref<SceneObject> body;

    FIELDS(EntranceFlyObject, Component, body)
};
