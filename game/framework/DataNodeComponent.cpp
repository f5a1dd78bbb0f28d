/*
 * Fetches the shared DataNodeManager on creation; the component's calls use that pointer
 * unchecked, so none may come before WhenCreated.
 */
#include "game/framework/DataNodeComponent.h"

#include "game/framework/GameFrameworkEntry.h"

COMPONENT(DataNodeComponent)

void DataNodeComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    dataNodeManager = &GameFrameworkEntry::GetModule<DataNodeManager>();
}
