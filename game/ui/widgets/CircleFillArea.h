#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Image.h"
#include "game/framework/FormWidget.h"

// A round gauge whose head travels with the fill. It only ever grows until it is reset.
class CircleFillArea : public Component, public FormWidget {
public:
    float TargetValue() const { return targetValue; }
    float CurrentValue() const { return currentValue; }
    void OnReset();
    void Rest() override { OnReset(); }
    void ClearTargetValue() { targetValue = currentValue = 0; }
    void SetValue(float value, float duration); // up to 1; at once without a duration

    Action onCompleteAction; // once, when it gets where it was sent

protected:
    void EachFrame() override;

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
