#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Graphic.h"
#include "engine/ui/HitTest.h"

// Screen pixels, canvas units, and what lies under a finger.
class ScreenPositionUtil {
public:
    static float RealHeight(); // of a canvas 1080 wide, in steps of whole widths from 1920 on
    static Vec2 GetScreenCenterPos();

    // Stretches a rectangle down to a height of the screen, in pixels; its upper edge stays.
    static void RectTransfromResize(Placed& rect, const Camera& from, float targetY);
    // Pins an object to where it stands, so that it keeps its place when its parent changes size.
    static void AnchorsPivotAdapt(Placed& object);

    // The T of what is on top at a point of the screen
    template <class T> static T* RaycastFindClick(Vec2 position)
    {
        std::vector<Ref<Graphic>> hits = GraphicsAt(Camera::Main().ScreenToWorld(position));
        return hits.empty() ? nullptr : hits.front()->Get<T>();
    }
    // … or of the first below that has one
    template <class T> static T* RaycastFindClickMul(Vec2 position)
    {
        for (const Ref<Graphic>& hit : GraphicsAt(Camera::Main().ScreenToWorld(position)))
            if (T* found = hit->Get<T>())
                return found;
        return nullptr;
    }
};
