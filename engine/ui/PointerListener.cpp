/*
 * Tells whether a Group on the listener's object or above it locks it; the nearest group that
 * decides ends the walk.
 */
#include "engine/ui/PointerListener.h"

#include "engine/render/Group.h"
#include "engine/scene/SceneObject.h"

bool PointerListener::IsLocked() const
{
    for (const SceneObject* above = &ThisObject(); above; above = above->Parent())
        if (const Group* group = above->Get<Group>()) {
            if (!group->IsInteractable())
                return true;
            // Asked second: a group that ignores its parents can still lock.
            if (group->IgnoresParents())
                return false;
        }
    return false;
}
