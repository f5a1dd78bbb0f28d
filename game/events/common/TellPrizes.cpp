/*
 * Opens the bubble of prizes below a place in the upper half of the camera's view, and above one
 * at its centre or lower.
 */
#include "game/events/common/TellPrizes.h"

#include "engine/render/Camera.h"
#include "game/rewards/slots/FillPromptBox.h"

PromptBoxShowDirection SideWithRoom(Vec3 place)
{
    return place.y > Camera::Main().WorldPosition().y ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up;
}

void TellPrizes(ItemPromptBox& bubble, const std::vector<ItemData>& prizes, Vec3 place)
{
    FillPromptBox(bubble, prizes);
    bubble.ShowPromptBox(SideWithRoom(place), place);
}
