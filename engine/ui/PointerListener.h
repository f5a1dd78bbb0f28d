#pragma once

#include "engine/scene/Component.h"

struct PointerEvent {
    Vec2 screen; // pixels from the lower left corner
    Vec2 world;
    Vec2 worldMoved;     // since the event before
    int button = 0;      // 0: finger or left, 1: right
    bool isMeant = true; // for what lies there; else no tap comes of it
    Ref<SceneObject> target;
};

// Hears what a finger does on the object's graphic, or on one below that nobody nearer listens to. Return false from
// PointerDown to let what lies behind have the tap.
class PointerListener : public Component {
public:
    virtual bool PointerDown(const PointerEvent&) { return true; }
    virtual void PointerUp(const PointerEvent&) {}         // wherever it is let go, or when somebody takes the drag
    virtual void PointerClick(const PointerEvent&) {}      // let go on it, and nobody took it for a drag
    virtual void PointerDownWithin(const PointerEvent&) {} // on it or anything below, whoever else listens there
    virtual void PointerEnter(const PointerEvent&) {}
    virtual void PointerExit(const PointerEvent&) {}

    // Another one was tapped at this place just before, and nobody can have seen this one yet. Null: it is gone.
    virtual bool TakesTapAfter(const PointerListener* before) const { return true; }

    // What lies in it: a finger stops it, and cannot mean what is there just then.
    virtual bool IsPassingBy() const { return false; }

    // The nearest one that wants drags of this direction gets them: a slider in a list, a row of cards in a column.
    // The wheel counts as an upright drag.
    virtual bool WantsDrags(Vec2 direction) const { return false; }
    virtual float DragDistance() const { return 0.02f; } // in world units: a finger is never quite still
    virtual void DragBegin(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&) {}
    virtual void DragEnd(const PointerEvent&) {}
    virtual void Wheel(const PointerEvent&, float steps) {}

protected:
    bool IsLocked() const; // by a group above that is not interactable

    FIELDS(PointerListener, Component)
};
