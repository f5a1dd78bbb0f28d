#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Image.h"

// A round gauge whose head travels with the fill. Its owner updates it. It only ever grows until it is reset.
class CircleFillArea : public Component {
public:
    float TargetValue() const { return targetValue; }
    float CurrentValue() const { return currentValue; }
    void OnReset();
    void ClearTargetValue() { targetValue = currentValue = 0; }
    void SetValue(float value, float duration); // up to 1; at once without a duration
    void OnUpdate(float elapseSeconds, float realElapseSeconds);

    Action onCompleteAction; // once, when it gets where it was sent

private:
    void Show(float fill);
    void Complete();

    Ref<Image> fillImage;
    Ref<SceneObject> head;
    float delta = 0; // degrees the head is ahead
    float targetValue = 0;
    float currentValue = 0;
    float updateValue = 0; // a second

    FIELDS(CircleFillArea, Component, fillImage, head, delta)
};
