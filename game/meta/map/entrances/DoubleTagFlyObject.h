#pragma once

#include "game/meta/map/entrances/EntranceFlyObject.h"

// The tag that doubles what was earned, or a ball that is thrown: a small thing of its own size, in a hurry.
class DoubleTagFlyObject : public EntranceFlyObject {
public:
    using EntranceFlyObject::OnInit;
    void OnInit(float newScale);
    void OnReset() override;
    void OnRelease() override;
    void FlyBallEnimation(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime);
    void FlyDoubleTag(Vec3 startPos, Vec3 targetPos, SceneObject* target);

private:
    float JumpHeight() const { return scale * 110; }

    Ref<SceneObject> img;
    float scale = 1;

    FIELDS(DoubleTagFlyObject, EntranceFlyObject, img, scale)
};
