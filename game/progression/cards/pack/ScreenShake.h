#pragma once

#include "engine/scene/Component.h"

#include <string>

// To try out how hard a moment may hit: Q shakes the camera it stands on. A cheat puts it there.
class ScreenShake : public Component {
protected:
    void WhenCreated() override;

private:
    void TakeKey(const std::string& key);
    Routine Shake();

    float shakeDuration = 0.5f;
    float shakeMagnitude = 0.1f; // in world units, at first
    float dampingSpeed = 1;      // how fast it calms down
    Vec3 initialPosition;

    FIELDS(ScreenShake, Component, shakeDuration, shakeMagnitude, dampingSpeed)
};
