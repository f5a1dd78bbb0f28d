#include "game/data/tables/DTTotalItemType.h"

#include "game/framework/Log.h"

ANSWER(ItemOfTable, [](int id) { return DTTotalItemType::Get().GetData(id); })

const TotalItemData* DTTotalItemType::Find(int id) const
{
    for (const ::TotalItemData& row : TotalItemData)
        if (row.ID == id)
            return &row;
    return nullptr;
}

TotalItemData DTTotalItemType::GetData(int id) const
{
    if (const ::TotalItemData* row = Find(id))
        return *row;
    Log::Error("There is no item {0}", id);
    return {};
}
