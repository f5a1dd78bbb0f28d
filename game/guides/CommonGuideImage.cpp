/*
 * Uses one test, Contains, both to decide which taps the dark takes and to choose the callback for
 * a tap. OnInit opens the hole and starts the reporting, EachFrame reports presses, and OnReset
 * ends both and drops the callbacks.
 */
#include "game/guides/CommonGuideImage.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

#include <utility>

COMPONENT(CommonGuideImage)

void CommonGuideImage::OnInit(Vec3 center, float radius)
{
    constexpr float InputDelayTime = 0.5f;
    highlightAreaCenter = center;
    OpenCircle(center.XY(), radius * WorldScale().x);
    isInit = true;
    timer = InputDelayTime;
}

void CommonGuideImage::OnInit(Vec3 center, float halfWidth, float halfHeight)
{
    highlightAreaCenter = center;
    OpenRectangle(center.XY(), Vec2{2 * halfWidth, 2 * halfHeight} * WorldScale());
    isInit = true;
}

void CommonGuideImage::OnReset()
{
    Close();
    isInit = raycastAll = false;
    onAreaClick = onTargetAreaClick = onNonTargetAreaClick = nullptr;
    highlightAreaCenter = raycastCenter = {};
}

bool CommonGuideImage::Contains(Vec2 world) const
{
    if (!isInit || raycastAll)
        return Graphic::Contains(world);
    // A raycastCenter at the origin counts as not set. With the hole seen at (100, 50) and taps
    // expected at (300, 50), a tap at (310, 50) is tested as (110, 50).
    const bool isMoved = raycastCenter.XY().Length() > 1e-5f;
    return HoleMask::Contains(isMoved ? world - raycastCenter.XY() + highlightAreaCenter.XY() : world);
}

void CommonGuideImage::CallOnce(Action& action)
{
    // Emptied before the call, so a callback may set its successor without losing it.
    if (Action call = std::exchange(action, nullptr))
        call();
}

void CommonGuideImage::EachFrame()
{
    if (!isInit && !raycastAll)
        return;
    if (timer > 0) {
        timer -= Clock::Get().Delta();
        return;
    }
    if (!Pointer::Get().WentDown())
        return;
    // Asked before any callback runs, since the first may move or close the hole.
    const bool isBeside = Contains(Pointer::Get().World());
    CallOnce(onAreaClick);
    CallOnce(isBeside ? onNonTargetAreaClick : onTargetAreaClick);
}
