#pragma once

#include "engine/scene/Component.h"

// Gives way like clay when its object lands or is hit, and settles.
class Squash : public Component {
public:
    void Land();

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Vec2 flattest{1.06f, 0.92f};
    float seconds = 0.2f;
    bool playsAtOnce = false;
    Vec3 resting{1, 1, 1};
    Tween settling;

    FIELDS(Squash, Component, flattest, seconds, playsAtOnce)
};
