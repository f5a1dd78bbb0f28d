/*
 * Copies the alpha of one puppet part to a group each frame, once the start has found the puppet
 * and checked that it has the part.
 */
#include "game/framework/motion/RigformAlphaFollower.h"

#include "engine/scene/SceneObject.h"

COMPONENT(RigformAlphaFollower)

void RigformAlphaFollower::WhenStarted()
{
    canvasGroup = GetOrAdd<Group>();
    if (!skeletonGraphic)
        skeletonGraphic = GetAbove<Puppet>();
    slot = skeletonGraphic && skeletonGraphic->HasPart(slotName);
}

void RigformAlphaFollower::EachFrame()
{
    if (slot && skeletonGraphic && canvasGroup)
        canvasGroup->SetAlpha(skeletonGraphic->PartAlpha(slotName));
}
