#pragma once

#include "engine/motion/Puppet.h"
#include "engine/scene/SceneObject.h"

// Somebody in a lean area who dresses up as the place around them gets better.
class NewCharacterPrefab : public Component {
public:
    void DressUpMom() { ShowOff(effectRoot1); }
    void DressUpGirl() { ShowOff(effectRoot2); }

private:
    void ShowOff(const OptionalRef<SceneObject>& effect);

    OptionalRef<SceneObject> effectRoot1;
    OptionalRef<SceneObject> effectRoot2;
    OptionalRef<Puppet> rigform;

    FIELDS(NewCharacterPrefab, Component, effectRoot1, effectRoot2, rigform)
};
