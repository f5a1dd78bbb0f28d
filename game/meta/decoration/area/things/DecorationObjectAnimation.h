#pragma once

#include "engine/scene/Component.h"

#include <vector>

// Lets parts of a thing drift for ever: clouds, fish, a train. Each goes sideways to its place, and begins again.
class DecorationObjectAnimation : public Component {
protected:
    void WhenStarted() override;

private:
    void Drift(size_t index);

    std::vector<Ref<SceneObject>> animaArray;
    std::vector<float> offX;  // where each goes
    std::vector<float> time;  // seconds for the way
    bool isDelayShow = false; // they appear a moment later

    FIELDS(DecorationObjectAnimation, Component, animaArray, offX, time, isDelayShow)
};
