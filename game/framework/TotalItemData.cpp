/*
 * Writes items as text and turns a number from a table into an item, directly for built-in kinds
 * and through ItemOfTable for the rest.
 */
#include "game/framework/TotalItemData.h"

#include "game/framework/Log.h"

namespace {

bool IsBuiltIn(int id)
{
    // Left out are 8 to 10, the kinds that need a row of the table, and 13 to 15, which no kind
    // uses. A new built-in kind must be added here too.
    return (id >= 0 && id <= 7) || id == 11 || id == 12 || (id >= 16 && id <= 25);
}

} // namespace

std::string TotalItemData::ToString() const
{
    return std::to_string(ID) + "_" + std::to_string(RefID) + "_" + std::to_string(TotalItemTypeInt);
}

TotalItemData TotalItemData::FromInt(int id)
{
    if (IsBuiltIn(id))
        return static_cast<TotalItemType>(id);
    Log::Warning("Notice TotalItemData FromInt {0}", id);
    return ItemOfTable(id);
}
