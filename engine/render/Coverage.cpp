/*
 * Turns a rectangle into a range of rows and a 64-bit mask of columns, so that adding and testing
 * take one operation a row.
 */
#include "engine/render/Coverage.h"

#include <algorithm>

namespace {

int CellAt(float part, int count)
{
    // A part of 1 would land on count, one past the last cell; what lies outside the view counts
    // to the cells at its edge.
    return std::min(static_cast<int>(std::clamp(part, 0.0f, 1.0f) * static_cast<float>(count)), count - 1);
}

} // namespace

Coverage::Area Coverage::AreaOf(const Rect& bounds, const Rect& view)
{
    int left = CellAt((bounds.x - view.x) / view.width, Columns);
    int right = CellAt((bounds.Right() - view.x) / view.width, Columns);
    // With left 2 and right 5 this keeps bits 0 to 5, the next mask drops bits 0 and 1, and bits 2
    // to 5 remain.
    uint64_t upToRight = ~uint64_t{0} >> (Columns - 1 - right);
    uint64_t fromLeft = ~uint64_t{0} << left;
    return {CellAt((bounds.y - view.y) / view.height, Rows), CellAt((bounds.Top() - view.y) / view.height, Rows),
            upToRight & fromLeft};
}
