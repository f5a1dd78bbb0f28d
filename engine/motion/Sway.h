#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

// Swings gently to and fro, as a flower does. No two swing in step.
class Sway : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    float angle = 4;      // degrees to each side
    float seconds = 2.4f; // there and back
    float resting = 0;
    Tween motion;

    FIELDS(Sway, Component, angle, seconds)
};
