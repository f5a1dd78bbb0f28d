/*
 * Looks up items by id and answers ItemOfTable with the same lookup, so an unknown id is logged
 * there too and gives a default item.
 */
#include "game/data/tables/DTTotalItemType.h"

#include "game/data/tables/Rows.h"
#include "game/framework/Log.h"

ANSWER(ItemOfTable, [](int id) { return DTTotalItemType::Get().GetData(id); })

const TotalItemData* DTTotalItemType::Find(int id) const
{
    return FindRow(TotalItemData, &::TotalItemData::ID, id);
}

TotalItemData DTTotalItemType::GetData(int id) const
{
    if (const ::TotalItemData* row = Find(id))
        return *row;
    Log::Error("There is no item {0}", id);
    return {};
}
