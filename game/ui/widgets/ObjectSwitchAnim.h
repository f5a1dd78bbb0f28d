#pragma once

#include "engine/scene/Component.h"

#include <vector>

// Shows one of several objects at a time. Each pops in, stays a while and makes room for the next.
class ObjectSwitchAnim : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Routine Switch();

    std::vector<Ref<SceneObject>> switchObjects;
    float switchInterval = 1.2f;
    size_t index = 0;

    FIELDS(ObjectSwitchAnim, Component, switchObjects, switchInterval)
};
