#pragma once

#include "game/data/items/ItemData.h"

#include <ostream>

// Failed tests show what was given as "Coin 20".
inline void PrintTo(const ItemData& item, std::ostream* to)
{
    *to << ToText(item.type.Type()) << ' ' << item.num;
}
