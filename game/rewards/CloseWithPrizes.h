#pragma once

#include "game/data/items/ItemData.h"
#include "game/rewards/RewardPanelType.h"
#include "game/rewards/RewardShow.h"
#include "game/ui/UIForm.h"

#include <vector>

// A form goes, and shows what it leaves behind; the prizes are the player's already. Whoever waits for it to go, also a
// step of the queue, waits until they have arrived.
void CloseWithPrizes(UIForm& form, RewardPanelType stage, const std::vector<ItemData>& prizes);
void CloseWithPrizes(UIForm& form, RewardPanelType stage, RewardShow show); // all that waits to be shown
