#pragma once

#include "engine/motion/Particles.h"
#include "engine/ui/HoleMask.h"
#include "game/events/merge/gate/screen/GateView.h"

// The key to the next garden. It leaves the shelf, shows itself, and flies to the gate. Meanwhile it takes all taps.
class GateKey : public Component {
public:
    void Prepare();
    Routine Fly(Vec3 from, Ref<GateView> gate);

private:
    Ref<HoleMask> night; // lets the gate be seen
    Ref<SceneObject> keyFlyObj;
    Ref<Particles> keyExplosivePointEffect;

    FIELDS(GateKey, Component, night, keyFlyObj, keyExplosivePointEffect)
};
