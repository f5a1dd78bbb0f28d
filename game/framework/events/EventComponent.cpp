/*
 * Finds the EventManager module, through whose pool the component's calls go; until then manager
 * is null.
 */
#include "game/framework/events/EventComponent.h"

#include "game/framework/GameFrameworkEntry.h"

MODULE(EventManager)
COMPONENT(EventComponent)

void EventComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    manager = &GameFrameworkEntry::GetModule<EventManager>();
}
