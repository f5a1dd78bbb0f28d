#pragma once

#include "game/data/items/ItemData.h"

#include <string>
#include <vector>

// One stage of a ladder: how much has to be collected for it alone, and what it brings.
struct RewardTask {
    int TargetNum = 0;
    std::vector<ItemData> Reward;
    std::string Chest = "Chest3"; // the picture of what is too much to be shown
};
