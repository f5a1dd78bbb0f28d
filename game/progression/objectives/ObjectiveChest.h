#pragma once

#include "engine/motion/Puppet.h"

// The chest beside a goal. It swells when the goal is reached, cannot keep still as long as it may be opened, and
// opens.
class ObjectiveChest : public Puppet {
public:
    void Rest(int tier, bool isOpen); // without motion; the tier chooses its colour
    void Swell();
    void Wobble(); // from now on, once it has swollen
    float Open();  // tells how many seconds that takes

private:
    void KeepStill();

    Vec3 restingScale;
    Tween motion;
    bool isWobbleDue = false;

    FIELDS(ObjectiveChest, Puppet)
};
