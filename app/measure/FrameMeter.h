#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

// Draws every frame of a game that is driven by hand, and notes what they cost the game's thread.
class FrameMeter : public Component {
public:
    double Longest() const { return longest; } // seconds of work
    void LeaveOut(const Action& work);         // which no player sees

private:
    void WhenCreated() override;
    void Measure();

    double last = 0;
    double longest = 0;

    FIELDS(FrameMeter, Component)
};
