#pragma once

#include "engine/scene/Component.h"

// Lets its object spring up whenever it is shown: panels, their rows one after another, flowers last.
class PopIn : public Component {
public:
    void Replay();

protected:
    void WhenCreated() override;
    void WhenEnabled() override { Replay(); }
    void WhenDisabled() override;

private:
    float from = 0.6f; // of its scale
    float seconds = 0.35f;
    float delay = 0;
    float stagger = 0; // more for each sibling before it that is shown
    bool isUnscaled = true;
    Vec3 resting{1, 1, 1};
    Tween growth;

    FIELDS(PopIn, Component, from, seconds, delay, stagger, isUnscaled)
};
