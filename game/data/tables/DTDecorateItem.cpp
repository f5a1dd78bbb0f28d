#include "game/data/tables/DTDecorateItem.h"

const DecorateItem* DTDecorateItem::GetDecorateItem(const std::function<bool(const DecorateItem&)>& condition) const
{
    for (const DecorateItem& row : decorateItem)
        if (condition(row))
            return &row;
    return nullptr;
}

const DecorateItem* DTDecorateItem::GetDecorateItem(int id) const
{
    return GetDecorateItem([id](const DecorateItem& row) { return row.ID == id; });
}

std::vector<DecorateItem> DTDecorateItem::GetDecorateItems(int areaId) const
{
    std::vector<DecorateItem> items;
    for (const DecorateItem& row : decorateItem)
        if (row.Belong == areaId)
            items.push_back(row);
    return items;
}
