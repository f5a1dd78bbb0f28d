#pragma once

#include "engine/scene/Component.h"

// A cloud or the like that crosses the sky to the other side, again and again.
class Drift : public Component {
protected:
    void WhenCreated() override { home = Position(); }
    void WhenEnabled() override;
    void WhenDisabled() override { drift.Kill(); }

private:
    float seconds = 30;
    Vec2 home;
    Tween drift;

    FIELDS(Drift, Component, seconds)
};

// The bat that never rests: it flies across the climb from either side, and comes close on the way.
class BatFlight : public Component {
protected:
    void WhenEnabled() override { Start(Fly()); }

private:
    Routine Fly();

    FIELDS(BatFlight, Component)
};
