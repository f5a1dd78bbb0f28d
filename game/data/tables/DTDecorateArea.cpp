#include "game/data/tables/DTDecorateArea.h"

const DecorateArea* DTDecorateArea::GetDecorateArea(const std::function<bool(const DecorateArea&)>& condition) const
{
    for (const DecorateArea& row : decorateArea)
        if (condition(row))
            return &row;
    return nullptr;
}
