/*
 * Starts with every bed as possible and strikes, look by look, those whose animal would leave no
 * room elsewhere. It ends when as many beds are left as the solution has, or when a look strikes
 * nothing, which means a guess. The solution must therefore be filled in beforehand.
 */
#include "game/events/farm/puzzle/FarmSudokuReasoning.h"

#include "game/events/farm/puzzle/FarmSudokuBoard.h"

#include <set>

namespace {

using Cells = std::vector<FarmSudokuCellPos>;

// Whether each row, column and colour still has a bed among these.
bool LeaveRoom(const FarmSudokuLevelData& board, const Cells& cells)
{
    std::set<int> rows, columns, colours;
    for (const FarmSudokuCellPos& cell : cells) {
        rows.insert(cell.r);
        columns.insert(cell.c);
        colours.insert(board.RegionAt(cell));
    }
    // On size 5, counts of 5, 5 and 4 give 4: a colour has run out.
    return std::min({rows.size(), columns.size(), colours.size()}) == static_cast<size_t>(board.size);
}

} // namespace

std::optional<int> FarmSudokuReasoning::LooksNeededFor(const FarmSudokuLevelData& level)
{
    const FarmSudokuBoard board(level);
    Cells possible;
    for (size_t i = 0; i < level.regions.size(); ++i)
        possible.push_back(level.CellAt(i));
    for (int looks = 1;; ++looks) {
        Cells next;
        // Each bed is judged against the whole last list, not the one being built, so their order
        // does not matter.
        for (const FarmSudokuCellPos& animal : possible) {
            Cells left = possible;
            std::erase_if(left,
                          [&](FarmSudokuCellPos other) { return other != animal && board.Exclude(animal, other); });
            if (LeaveRoom(level, left))
                next.push_back(animal);
        }
        if (next.size() == level.solution.size())
            return looks;
        if (next.size() == possible.size())
            return std::nullopt;
        possible = std::move(next);
    }
}
