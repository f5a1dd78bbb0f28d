#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/PointerListener.h"

// Lets a finger move a Content, or its first child, larger than the rectangle it lies in: its parent's, this object or
// a child of it. The content follows the finger, runs on, and springs back from the ends, also while the game's time
// stands still. The normalised position is 1 at the top and 0 at the bottom, 0 at the left and 1 at the right; content
// that fits counts as fully shown: 1 and 0.
class ScrollView : public PointerListener {
public:
    Event<Vec2> Scrolled; // the normalised position, whoever moved the content
    SceneObject& GetContent() const { return *Content; }
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    Tween ScrollTo(Vec2 normalizedPosition, float seconds);
    void ShowChild(const Placed& child, float seconds = 0); // scrolls as little as makes it visible
    Vec2 Velocity() const { return velocity; }
    void Stop();
    void SetEnabledAxes(bool horizontal, bool vertical);
    bool IsDragged() const { return isDragged; }

    void PointerDownWithin(const PointerEvent& event) override;
    bool IsPassingBy() const override;
    bool WantsDrags(Vec2 direction) const override;
    void DragBegin(const PointerEvent& event) override;
    void Drag(const PointerEvent& event) override;
    void DragEnd(const PointerEvent& event) override;
    void Wheel(const PointerEvent& event, float steps) override;

protected:
    void WhenCreated() override;
    void WhenEnabled() override { isGliding = true; } // it may have been hidden on its way
    void LateInFrame() override;
    void WhenDisabled() override;

private:
    Rect Window() const; // what can be seen, in the units of the content's parent
    Rect ContentRect() const;
    void MoveContent(Vec2 distance);
    Vec2 AlongAxes(Vec2 distance) const;
    void Pull(Vec2 distance);
    void SettleLayout() const;
    void Glide(float seconds);
    void MeasureVelocity(float seconds);
    void TellWhenMoved();

    Ref<SceneObject> Content;
    bool isHorizontal = false;
    bool isVertical = true;
    float elasticity = 0.1f;     // seconds to come back from beyond an end; 0: the ends are hard
    float deceleration = 0.135f; // the part of the speed that is left after a second; 0: stops with the finger
    Vec2 velocity;
    Vec2 lastPosition;
    Vec2 grabbedAt; // where the finger took hold, and where the content was
    Vec2 contentGrabbedAt;
    Rect lastContent;
    Rect lastWindow;
    bool isDragged = false;
    bool isGliding = false;
    Tween motion;

    FIELDS(ScrollView, PointerListener, Content, isHorizontal, isVertical, elasticity, deceleration)
};
