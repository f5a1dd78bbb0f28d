/*
 * Lists by recursion how animals can stand one to a row and column without touching, and notes for
 * each bed which placements use it. Of makes this on first use and shares it afterwards, one for
 * each size from 0 to 8; beyond that, at throws.
 */
#include "game/events/farm/puzzle/FarmSudokuPlacements.h"

#include "engine/core/Lazy.h"

#include <cstdlib>

namespace {

void Collect(int size, int row, unsigned usedColumns, FarmSudokuPlacements::Columns& placed,
             std::vector<FarmSudokuPlacements::Columns>& all)
{
    if (row == size)
        return all.push_back(placed);
    for (int column = 0; column < size; ++column) {
        const auto at = static_cast<size_t>(row);
        // Only the row above needs a look for touching. On size 4, column 1 in the first row
        // forces 3, 0 and 2.
        if (usedColumns >> column & 1 || (row > 0 && std::abs(placed[at - 1] - column) <= 1))
            continue;
        placed[at] = static_cast<int8_t>(column);
        Collect(size, row + 1, usedColumns | 1u << column, placed, all);
    }
}

FarmSudokuPlacements Make(int size)
{
    FarmSudokuPlacements placements;
    FarmSudokuPlacements::Columns placed{};
    // Rows past the size stay 0 in each copy, so that two placements can be compared as whole
    // arrays.
    Collect(size, 0, 0, placed, placements.all);
    placements.through.resize(static_cast<size_t>(size * size));
    for (size_t i = 0; i < placements.all.size(); ++i)
        for (int row = 0; row < size; ++row)
            placements.through[static_cast<size_t>(row * size + placements.all[i][static_cast<size_t>(row)])].push_back(
                static_cast<int>(i));
    return placements;
}

} // namespace

const FarmSudokuPlacements& FarmSudokuPlacements::Of(int size)
{
    static constinit std::array<Lazy<FarmSudokuPlacements>, 9> known;
    return known.at(static_cast<size_t>(size)).Get([size] { return Make(size); });
}
