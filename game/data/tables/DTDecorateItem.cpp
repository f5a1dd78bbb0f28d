/*
 * Finds the things of the home, one by id or condition, or all those of an area. Single finds give
 * a pointer into the table, null when nothing fits.
 */
#include "game/data/tables/DTDecorateItem.h"

#include "game/data/tables/Rows.h"

const DecorateItem* DTDecorateItem::GetDecorateItem(const std::function<bool(const DecorateItem&)>& condition) const
{
    return FindRow(decorateItem, condition);
}

const DecorateItem* DTDecorateItem::GetDecorateItem(int id) const
{
    return FindRow(decorateItem, &DecorateItem::ID, id);
}

std::vector<DecorateItem> DTDecorateItem::GetDecorateItems(int areaId) const
{
    // These are copies, so they stay valid apart from the table.
    return SelectRows(decorateItem, [areaId](const DecorateItem& row) { return row.Belong == areaId; });
}
