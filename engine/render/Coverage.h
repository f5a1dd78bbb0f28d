#pragma once

#include "engine/core/Geometry.h"

#include <array>
#include <cstdint>

// Which parts of the view something covers, on a grid fine enough to tell neighbouring tiles apart.
class Coverage {
public:
    struct Area {
        int firstRow = 0;
        int lastRow = -1;
        uint64_t columns = 0;
    };
    static Area AreaOf(const Rect& bounds, const Rect& view);

    void Clear() { rows.fill(0); }
    void Add(const Area& area)
    {
        for (int row = area.firstRow; row <= area.lastRow; ++row)
            rows[static_cast<size_t>(row)] |= area.columns;
    }
    bool Touches(const Area& area) const
    {
        uint64_t common = 0;
        for (int row = area.firstRow; row <= area.lastRow; ++row)
            common |= rows[static_cast<size_t>(row)] & area.columns;
        return common;
    }

private:
    static constexpr int Columns = 64;
    static constexpr int Rows = 128;
    std::array<uint64_t, Rows> rows{};
};
