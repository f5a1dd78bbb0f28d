#pragma once

#include "engine/core/Current.h"
#include "engine/ui/PointerListener.h"

#include <memory>

// The one finger. Events go to whatever is on top at the place, by drawing order; whoever polls sees each press and
// release for exactly one frame, however short the tap was: a release that comes in the frame of its press is told in
// the next.
class Pointer : public Current<Pointer> {
public:
    Pointer();
    ~Pointer();

    bool WentDown(int button = 0) const; // in this frame
    bool WentUp(int button = 0) const;
    bool IsDown(int button = 0) const;
    Vec2 Screen() const;
    Vec2 World() const;
    SceneObject* Under(Vec2 screen) const; // what a tap there would reach
    bool GoesOn() const;                   // the last press came down where the one before did, or at once after it
    bool IsTooSoon(Vec2 screen) const;     // for a tap on that: what was tapped there just before is still meant

    // Told by the platform or a script, in pixels from the lower left corner; handled in the next Update.
    void Press(Vec2 screen, int button = 0);
    void Move(Vec2 screen);
    void Release(Vec2 screen, int button = 0);
    void TurnWheel(float steps);
    void Update(); // once a frame, before the hooks
    void Cancel(); // the app lost focus: a press ends without a click

private:
    struct State;
    std::unique_ptr<State> state;
};
