#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/Pointer.h"

// Lets a finger move a Content larger than the rectangle. It follows the finger, runs on, and springs back from the
// ends. The normalised position is 1 at the top and 0 at the bottom, 0 at the left and 1 at the right; content that
// fits counts as fully shown: 1 and 0.
class ScrollView : public PointerListener {
public:
    Event<Vec2> Scrolled;
    SceneObject& GetContent() const { return *Content; }
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    Tween ScrollTo(Vec2 normalizedPosition, float seconds);
    void ShowChild(const Placed& child, float seconds = 0); // scrolls as little as makes it visible
    Vec2 Velocity() const { return velocity; }
    void Stop();
    void SetEnabledAxes(bool horizontal, bool vertical);
    bool IsDragged() const { return isDragged; }

    bool PointerDown(const PointerEvent& event) override;
    bool WantsDrags() const override { return true; }
    void DragBegin(const PointerEvent& event) override;
    void Drag(const PointerEvent& event) override;
    void DragEnd(const PointerEvent& event) override;
    void Wheel(const PointerEvent& event, float steps) override;

protected:
    void WhenCreated() override;
    void LateInFrame() override;

private:
    Ref<SceneObject> Content;
    bool isHorizontal = false;
    bool isVertical = true;
    float elasticity = 0.1f;
    float deceleration = 0.135f;
    Vec2 velocity;
    Vec2 lastPosition;
    bool isDragged = false;

    FIELDS(ScrollView, PointerListener, Content, isHorizontal, isVertical, elasticity, deceleration)
};
