/*
 * Marks a prop as wanted only if it can be delivered; a missing or undeliverable one gets neither
 * tick nor light.
 */
#include "game/events/merge/carnival/screen/MainLinePropView_Carnival.h"

COMPONENT(MainLinePropView_Carnival)

void MainLinePropView_Carnival::ShowWanted(OrderRequirementState state)
{
    const bool isFree = GetProp() && CarnivalChessboard::IsDeliverable(*GetProp());
    tick->SetActive(isFree && state != OrderRequirementState::None);
    light->SetActive(isFree && state == OrderRequirementState::Complete);
}
