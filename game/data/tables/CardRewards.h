#pragma once

#include "game/data/tables/Cells.h"
#include "game/framework/TotalItemData.h"

#include <string>

// While a season of cards runs, many rows pay from other columns, which hold packs of cards as well.
bool IsInCardActivity();
bool IsCardPack(const TotalItemData& type);

inline const std::string& WithCards(const std::string& usual, const std::string& cards)
{
    return IsInCardActivity() ? cards : usual;
}
