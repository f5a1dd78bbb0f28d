#pragma once

#include "engine/core/Delegate.h"
#include "engine/motion/Particles.h"
#include "engine/render/Image.h"

// What lay on a tile, on its way to where it is counted: it swells with a flash, hovers, and tumbles in a bow to its
// goal.
class GoldFlyObject : public Component {
public:
    void OnShow(const Placed& goal, Action completeAction);

private:
    void OnInit();

    Ref<Particles> collectEffect;
    Ref<Particles> trailEffect;
    Ref<Image> image;

    FIELDS(GoldFlyObject, Component, collectEffect, trailEffect, image)
};
