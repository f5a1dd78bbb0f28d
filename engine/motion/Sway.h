#pragma once

#include "engine/scene/Component.h"

// Swings its object gently for as long as it is shown, each one out of step with the others.
class Sway : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    float angle = 4;
    float seconds = 2.4f;
    float resting = 0;
    Tween swing;

    FIELDS(Sway, Component, angle, seconds)
};
