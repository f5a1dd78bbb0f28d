/*
 * Measures the screen in pixels and in units of a canvas 1080 wide, and uses this to stretch
 * rectangles or pin them to their parents.
 */
#include "game/framework/device/ScreenPositionUtil.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

float ScreenPositionUtil::RealHeight()
{
    const Vec2 screen = Renderer::ScreenSize();
    // Whole widths that fit into the height: 1080 x 2400 gives 2 and thus 2160, while 1080 x 1920
    // gives 1 and thus 1920.
    const float widths = std::floor(screen.y / screen.x);
    return widths < 2 ? 1920 : widths * 1080;
}

Vec2 ScreenPositionUtil::GetScreenCenterPos()
{
    const Vec2 screen = Renderer::ScreenSize();
    return {std::floor(screen.x / 2), std::floor(screen.y / 2)};
}

void ScreenPositionUtil::RectTransfromResize(Placed& rect, const Camera& from, float targetY)
{
    const float distance = from.WorldToScreen(rect.WorldPosition().XY()).y - targetY;
    // Turns pixels into canvas units and takes off the half that already lies below a middle
    // pivot. With a real height of 1920 on 960 pixels, a distance of 200 is 400 units; a height of
    // 300 then grows by 250. Moving down by 125 keeps the upper edge in place.
    const float added = RealHeight() * distance / Renderer::ScreenSize().y - rect.Size().y / 2;
    rect.SetPosition(rect.Position() - Vec2(0, added / 2));
    rect.SetSize(rect.Size() + Vec2(0, added));
}

void ScreenPositionUtil::AnchorsPivotAdapt(Placed& object)
{
    const Rect parent = object.Parent()->LocalRect();
    const Vec2 place = object.Parent()->ToLocal(object.WorldPosition().XY()) - parent.Min();
    // The place as a share of the parent: 100 from the left edge of a parent 400 wide gives 0.25.
    const Vec2 anchor{place.x / parent.width, place.y / parent.height};
    object.SetAnchors(anchor, anchor);
    // The position now counts from the new anchor, so zero is where the object stood.
    object.SetPosition({0, 0});
}
