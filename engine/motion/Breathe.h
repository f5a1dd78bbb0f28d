#pragma once

#include "engine/scene/Component.h"

// Lets its object swell and sink a little, to say that it is waiting for a tap. Starts when nobody has touched the
// screen for a while, and rests again at the next touch.
class Breathe : public Component {
protected:
    void EachFrame() override;
    void WhenDisabled() override;

private:
    void Rest();

    float scale = 1.03f;
    float seconds = 1.6f;
    float afterIdle = 3; // 0: always
    Vec3 resting;
    Tween breath;
    float idle = 0;

    FIELDS(Breathe, Component, scale, seconds, afterIdle)
};
