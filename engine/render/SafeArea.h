#pragma once

#include "engine/scene/Component.h"

// Keeps its object within the part of the screen that notches and system bars leave free. Stands right below the
// object that spans the screen.
class SafeArea : public Component {
protected:
    void WhenCreated() override { Fit(); }
    void EachFrame() override;

private:
    void Fit();
    Vec2 fittedScreen;
    Margins fittedMargins; // in pixels
    FIELDS(SafeArea, Component)
};
