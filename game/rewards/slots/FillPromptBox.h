#pragma once

#include "game/data/items/ItemData.h"
#include "game/ui/widgets/ItemPromptBox.h"

// Lets a prompt box tell what a chest or a step holds.
inline void FillPromptBox(ItemPromptBox& box, const std::vector<ItemData>& items)
{
    std::vector<TotalItemData> types;
    std::vector<int> nums;
    for (const ItemData& item : items) {
        types.push_back(item.type);
        nums.push_back(item.num);
    }
    box.Init(std::move(types), std::move(nums));
}
