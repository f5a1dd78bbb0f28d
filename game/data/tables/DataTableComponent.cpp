/*
 * Connects the component to the table manager when it is created.
 */
#include "game/data/tables/DataTableComponent.h"

COMPONENT(DataTableComponent)

void DataTableComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    manager = &GameFrameworkEntry::GetModule<DataTableManager>();
}
