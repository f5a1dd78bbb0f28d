/*
 * Turns a world position into a place for a hint, and sets the hint's words and position before it
 * flies.
 */
#include "game/ui/screens/WeakHintMenu.h"

#include "engine/render/Camera.h"

FORM(WeakHintMenu)

Vec2 WeakHintMenu::PlaceOf(Vec3 world)
{
    const Vec2 lowerMiddle = Camera::Main().ViewportToWorld({0.5f, 0});
    return (world.XY() - lowerMiddle) * Camera::UnitsPerWorldUnit;
}

void WeakHintMenu::SetHintText(const std::string& content, Vec2 startPos, const std::vector<std::string>& args)
{
    SetWords(content, args);
    // Only the height is kept here; root itself also takes x.
    newStartPos = {0, startPos.y};
    root->SetPosition(startPos);
}
