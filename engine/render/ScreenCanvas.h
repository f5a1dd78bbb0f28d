#pragma once

#include "engine/scene/Component.h"

// The root of an interface: its object spans the screen in canvas units, 1080 wide and 1920 high or more. On screens
// wider than 9:16 it is the band in their middle.
class ScreenCanvas : public Component {
protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    void Fit();
    Vec2 fittedScreen;
    FIELDS(ScreenCanvas, Component)
};
