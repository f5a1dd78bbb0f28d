#pragma once

#include "game/framework/TotalItemData.h"

#include <vector>

// So many of one kind of item.
struct ItemData {
    TotalItemData type;
    int num = 0;

    bool operator==(const ItemData&) const = default;

    FIELDS(ItemData, void, type, num)
};

// Adds to the entry of the same kind, or a new one at the end.
inline void AddTo(std::vector<ItemData>& items, const ItemData& item)
{
    for (ItemData& known : items)
        if (known.type == item.type) {
            known.num += item.num;
            return;
        }
    items.push_back(item);
}
