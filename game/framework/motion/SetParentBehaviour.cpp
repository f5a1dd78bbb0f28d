/*
 * Moves the bound object below its target once, then does nothing until a pause clears executed.
 */
#include "game/framework/motion/SetParentBehaviour.h"

#include "engine/scene/SceneObject.h"

void SetParentBehaviour::ProcessFrame(SceneObject* bound)
{
    if (executed || !bound || !targetParent)
        return;
    bound->SetParent(targetParent.Get(), worldPositionStays);
    executed = true;
}
