#pragma once

#include "engine/motion/Particles.h"

// Something to build in the little town: as much of it as stands, and how its next stage comes.
class TownSpot : public Component {
public:
    void Show(int stage);    // 0: nothing yet
    Routine Grow(int stage); // out of the one before
    Vec2 Middle() const;     // within the town

private:
    Ref<SceneObject> targetSwitchPanel; // all stages
    Ref<Particles> decorateEffects;
    Ref<Particles> completeEffects;
    float dust = 0; // seconds that hide it before it changes

    FIELDS(TownSpot, Component, targetSwitchPanel, decorateEffects, completeEffects, dust)
};
