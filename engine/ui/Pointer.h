#pragma once

#include "engine/core/Current.h"
#include "engine/scene/Component.h"

#include <memory>

struct PointerEvent {
    Vec2 screen; // pixels from the lower left corner
    Vec2 world;
    Vec2 worldMoved;     // since the event before
    int button = 0;      // 0: finger or left, 1: right
    bool isDrag = false; // has left the place where it went down
    Ref<SceneObject> target;
};

// Hears what a finger does on the object's graphic, or on one below that nobody nearer listens to. Return false from
// PointerDown to let what lies behind have the tap.
class PointerListener : public Component {
public:
    virtual bool PointerDown(const PointerEvent&) { return true; }
    virtual void PointerUp(const PointerEvent&) {}    // wherever it is let go
    virtual void PointerClick(const PointerEvent&) {} // let go where it went down
    virtual void PointerEnter(const PointerEvent&) {}
    virtual void PointerExit(const PointerEvent&) {}
    virtual bool WantsDrags() const { return false; } // else the next one above that wants them gets them
    virtual void DragBegin(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&) {}
    virtual void DragEnd(const PointerEvent&) {}
    virtual void Wheel(const PointerEvent&, float steps) {}

    FIELDS(PointerListener, Component)
};

// The one finger. Events go to whatever is on top at the place, by drawing order; whoever polls sees each press and
// release for exactly one frame, however short the tap was.
class Pointer : public Current<Pointer> {
public:
    Pointer();
    ~Pointer();

    bool WentDown(int button = 0) const; // in this frame
    bool WentUp(int button = 0) const;
    bool IsDown(int button = 0) const;
    Vec2 Screen() const;
    Vec2 World() const;
    bool IsOverInterface() const;          // something takes taps there
    SceneObject* Under(Vec2 screen) const; // what a tap there would reach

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
