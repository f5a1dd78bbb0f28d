#pragma once

#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

// A fire that is put out: an extinguisher comes along its road, and the flames of the old look fade.
class DecorationObjectPrefab_24_10 : public DecorationObjectPrefab {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

protected:
    void PutOut(float seconds);         // the flames of this look
    virtual void WhenPutOut(int index); // the extinguisher has come to the end of its road

    OptionalRef<SceneObject> particleRendererRoot; // the flames
    OptionalRef<SceneObject> fireExtinguisher;
    OptionalRef<SceneObject> water;
    std::vector<Ref<SceneObject>> roadPoints; // four

    FIELDS(DecorationObjectPrefab_24_10, DecorationObjectPrefab, particleRendererRoot, fireExtinguisher, water,
           roadPoints)
};
