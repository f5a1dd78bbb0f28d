#pragma once

#include "engine/ui/LayoutGroup.h"

// Children in cells of one size, row by row. A last row that is not full is aligned like the others, so that three
// prizes below four stand in the middle.
class GridGroup : public LayoutGroup {
public:
    Vec2 PreferredSize() const override;

protected:
    void Place() override;

private:
    int ColumnCount(int cells) const;
    Vec2 BlockSize(int columns, int rows) const;

    Vec2 cellSize{100, 100};
    int columns = 0; // 0: as many as fit

    FIELDS(GridGroup, LayoutGroup, cellSize, columns)
};
