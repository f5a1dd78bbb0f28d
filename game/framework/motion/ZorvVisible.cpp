/*
 * Tests late in the frame whether the main camera's view overlaps the object's bounds, and calls
 * back only when the answer changes.
 */
#include "game/framework/motion/ZorvVisible.h"

#include "engine/render/Camera.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(ZorvVisible)

void ZorvVisible::LateInFrame()
{
    Change(Camera::Main().View().Overlaps(WorldBounds()));
}

void ZorvVisible::Change(bool isVisible)
{
    if (std::exchange(isSeen, isVisible) != isVisible)
        AnviloUtility::InvokeSafely(OnChangeVisibleCallback, isVisible);
}
