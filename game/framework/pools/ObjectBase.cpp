/*
 * Lets a pooled scene object go, through the resource component while there is one, else by
 * destroying it directly.
 */
#include "game/framework/pools/ObjectBase.h"

#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

void ObjectBase::Release(bool)
{
    if (!Target())
        return;
    if (GameManager::HasResource())
        GameManager::Resource().ReleaseInstance(Target());
    else
        Target()->Destroy();
}
