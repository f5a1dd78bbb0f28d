#pragma once

#include "engine/scene/Component.h"

// Keeps its object within the part of the screen that notches and system bars leave free. Stands right below the
// object that spans the screen. Edges that do not apply stay at the edge of the screen.
class SafeArea : public Component {
public:
    // How much taller the screen is than 9:16, 1 at least: what a thing grows by that is to reach from top to bottom.
    static float GetScaleChangeByScreenSize();
    static float GetScaleChangeByScreenHeight(); // 1 as well while no part of the screen is free

protected:
    void WhenCreated() override { Fit(); }
    void EachFrame() override;

private:
    Vec2 Span() const; // of the object that it stands in
    void Fit();
    Vec2 fittedSpan;
    Vec2 fittedScreen;
    Margins fittedMargins; // in pixels

    bool applyTop = true;
    bool applyBottom = true;
    bool applyLeft = true;
    bool applyRight = true;
    FIELDS(SafeArea, Component, applyTop, applyBottom, applyLeft, applyRight)
};
