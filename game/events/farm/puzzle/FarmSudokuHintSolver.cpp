/*
 * Picks a bed with an animal for a hint by sorting the unexplored beds into rows, columns and
 * colours. Find prefers a line with a single bed left, then such a colour, and otherwise an animal
 * in the most narrowed colour. It only reads the board.
 */
#include "game/events/farm/puzzle/FarmSudokuHintSolver.h"

namespace {

// The beds that are left of each row, column or colour, by its number.
template <class NumberOf>
std::vector<std::vector<FarmSudokuCellPos>> LeftOf(const FarmSudokuBoard& board, NumberOf numberOf)
{
    // Numbers must run from 0 to size - 1, as they serve as indices. A line with nothing left
    // keeps its empty list.
    std::vector<std::vector<FarmSudokuCellPos>> left(static_cast<size_t>(board.Size()));
    for (size_t i = 0; i < board.States().size(); ++i)
        if (const FarmSudokuCellPos cell = board.Level().CellAt(i); board.IsUnexplored(cell))
            left[static_cast<size_t>(numberOf(cell))].push_back(cell);
    return left;
}

} // namespace

std::optional<FarmSudokuHintSolver::Result> FarmSudokuHintSolver::Find(const FarmSudokuBoard& board)
{
    const std::vector<FarmSudokuCellPos> hidden = board.Hidden();
    if (hidden.empty())
        return std::nullopt;
    const auto rows = LeftOf(board, [](FarmSudokuCellPos cell) { return cell.r; });
    const auto columns = LeftOf(board, [](FarmSudokuCellPos cell) { return cell.c; });
    const auto regions = LeftOf(board, [&](FarmSudokuCellPos cell) { return board.Level().RegionAt(cell); });
    // A found animal rules out the rest of its row and column, so a lone unexplored bed belongs to
    // somebody still hidden.
    for (const auto& lines : {rows, columns})
        for (const auto& line : lines)
            if (line.size() == 1)
                return Result{HintMode::RowOrColSingle, line.front()};
    for (const auto& region : regions)
        if (region.size() == 1)
            return Result{HintMode::RegionSingle, region.front()};

    // The lowest colour of several.
    const auto target = std::ranges::min_element(hidden, {}, [&](FarmSudokuCellPos animal) {
        const int region = board.Level().RegionAt(animal);
        // Pairs compare the count first: 2 beds in colour 5 come before 3 beds in colour 1.
        return std::pair(regions[static_cast<size_t>(region)].size(), region);
    });
    return Result{HintMode::RegionEliminate, *target};
}
