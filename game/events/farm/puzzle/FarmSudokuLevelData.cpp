/*
 * Checks that the lists fit the size and that the solution uses no row, column or colour twice.
 */
#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

#include <set>

bool FarmSudokuLevelData::IsPlayable() const
{
    const auto count = static_cast<size_t>(size);
    if (size < 1 || regions.size() != count * count || animals.size() != count * count || solution.size() != count)
        return false;
    const auto isRegion = [this](int region) { return region >= 0 && region < size; };
    if (!std::ranges::all_of(regions, isRegion))
        return false;
    std::set<int> rows, columns, colours;
    // Contains goes first because the lookups after it do not check their index. With as many
    // cells as rows, no repeats means that none is left out.
    for (const FarmSudokuCellPos& cell : solution)
        if (!Contains(cell) || AnimalAt(cell).empty() || !rows.insert(cell.r).second ||
            !columns.insert(cell.c).second || !colours.insert(RegionAt(cell)).second)
            return false;
    return true;
}
