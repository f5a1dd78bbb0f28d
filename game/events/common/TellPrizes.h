#pragma once

#include "game/data/items/ItemData.h"
#include "game/ui/widgets/ItemPromptBox.h"

// A bubble opens towards the middle of the screen, where there is room.
PromptBoxShowDirection SideWithRoom(Vec3 place);

// What somebody would get there.
void TellPrizes(ItemPromptBox& bubble, const std::vector<ItemData>& prizes, Vec3 place);
