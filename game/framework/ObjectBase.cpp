/*
 * Lets go of the target through the resource service if there is one, otherwise destroys it
 * directly.
 */
#include "game/framework/ObjectBase.h"

#include "game/framework/GameManager.h"
#include "game/framework/ResourceComponent.h"

void ObjectBase::Release(bool)
{
    if (!Target())
        return;
    if (GameManager::HasResource())
        GameManager::Resource().ReleaseInstance(Target());
    else
        Target()->Destroy();
}
