/*
 * Lays equal cells out in rows, for measuring and placing alike. Both first settle the column
 * count, then round the rows up: 7 cells in 4 columns make (7 + 3) / 4 = 2 rows.
 */
#include "engine/ui/GridGroup.h"

COMPONENT(GridGroup)

int GridGroup::ColumnCount(int cells) const
{
    if (columns > 0)
        return std::min(columns, std::max(cells, 1));
    float step = cellSize.x + spacing.x;
    // The last cell needs no spacing after it, so one is added to the room: 320 wide with cells of
    // 100 and spacing 10 gives 330 / 110 = 3. The small addition keeps rounding errors from losing
    // a column.
    int fitting = step > 0 && !fitsWidth ? static_cast<int>((Room().x + spacing.x) / step + 0.001f) : cells;
    // At least 1 even without cells, since the callers divide by it.
    return std::clamp(fitting, 1, std::max(cells, 1));
}

Vec2 GridGroup::BlockSize(int columnCount, int rowCount) const
{
    Vec2 count{static_cast<float>(columnCount), static_cast<float>(rowCount)};
    return count * cellSize + (count - Vec2{1, 1}) * spacing;
}

Vec2 GridGroup::PreferredSize() const
{
    int cells = static_cast<int>(Items().size());
    int columnCount = ColumnCount(cells);
    return WithPadding(cells == 0 ? Vec2() : BlockSize(columnCount, (cells + columnCount - 1) / columnCount));
}

void GridGroup::Place()
{
    std::vector<Item> items = Items();
    int cells = static_cast<int>(items.size());
    int columnCount = ColumnCount(cells);
    int rowCount = (cells + columnCount - 1) / columnCount;
    for (int i = 0; i < cells; ++i) {
        int row = i / columnCount;
        // Each row is aligned by its own width: of 7 cells in 4 columns the second row has 3.
        int inRow = std::min(columnCount, cells - row * columnCount);
        Vec2 place{static_cast<float>(i % columnCount), static_cast<float>(row)};
        Item& item = items[static_cast<size_t>(i)];
        item.size = cellSize;
        Put(item, Slack(Room() - BlockSize(inRow, rowCount)) + place * (cellSize + spacing));
    }
}
