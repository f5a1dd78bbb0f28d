#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

// Reminds an idle player of what to do next: after some seconds without a tap its object swells and sinks, slowly,
// until the next tap.
class Breathe : public Component {
protected:
    void WhenEnabled() override { idleSince = -1; }
    void EachFrame() override;
    void WhenDisabled() override { Stop(); }

private:
    void Stop();

    float scale = 1.03f;
    float seconds = 1.8f; // a breath
    float idle = 3;
    double idleSince = -1;
    Vec3 resting;
    Tween motion;

    FIELDS(Breathe, Component, scale, seconds, idle)
};
