#pragma once

#include "game/data/items/ItemData.h"

#include <string>
#include <vector>

// Where coins and boosters come from, and where coins go. Nobody counts them yet; those who give and take already tell.
struct FirebaseExtension {
    static void RecordCoinGet(const std::string& /*source*/, int /*num*/) {}
    static void RecordCoinSpend(const std::string& /*source*/, int /*num*/) {}
    static void RecordLevelToolsGet(const std::string& /*source*/, const TotalItemData& /*type*/, int /*num*/) {}

    static void RecordGet(const std::string& source, const std::vector<ItemData>& items)
    {
        for (const ItemData& item : items)
            item.type == TotalItemData::Coin ? RecordCoinGet(source, item.num)
                                             : RecordLevelToolsGet(source, item.type, item.num);
    }
};
