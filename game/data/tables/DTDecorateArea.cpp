/*
 * Finds an area by the caller's condition, null when none fits.
 */
#include "game/data/tables/DTDecorateArea.h"

#include "game/data/tables/Rows.h"

const DecorateArea* DTDecorateArea::GetDecorateArea(const std::function<bool(const DecorateArea&)>& condition) const
{
    return FindRow(decorateArea, condition);
}
