/*
 * Places one animal a row by backtracking and ends at the second solution, which is enough to tell
 * one from several. Solve starts a Search at row 0 and takes its list. The two bit masks and
 * placed go together: whatever is taken before going down a row is given back afterwards.
 */
#include "game/events/farm/puzzle/FarmSudokuSolver.h"

namespace {

// Goes down row by row, and back up wherever nobody has room.
class Search {
public:
    Search(const std::vector<int>& regions, int size) : regions(regions), size(size) {}

    void GoOnIn(int row)
    {
        if (row == size)
            return found.push_back(placed);
        for (int column = 0; column < size && found.size() < Enough; ++column) {
            const int region = regions[static_cast<size_t>(row * size + column)];
            // The last one placed is in the row above; those further up cannot touch.
            const bool touches = row > 0 && std::abs(placed.back().c - column) <= 1;
            // Colours outside the board's range are passed over before they could serve as a
            // shift.
            if (region < 0 || region >= size || touches || usedColumns >> column & 1 || usedRegions >> region & 1)
                continue;
            Take(column, region);
            placed.push_back({row, column});
            GoOnIn(row + 1);
            placed.pop_back();
            Take(column, region); // and gives it back
        }
    }

    std::vector<FarmSudokuSolver::Solution> found;

private:
    static constexpr size_t Enough = 2;

    void Take(int column, int region)
    {
        // Flipping a bit twice restores it: column 2 turns a mask of 1 into 5, and then back into
        // 1.
        usedColumns ^= 1u << column;
        usedRegions ^= 1u << region;
    }

    const std::vector<int>& regions;
    int size;
    unsigned usedColumns = 0;
    unsigned usedRegions = 0;
    FarmSudokuSolver::Solution placed;
};

} // namespace

std::vector<FarmSudokuSolver::Solution> FarmSudokuSolver::Solve(const std::vector<int>& regions, int size)
{
    Search search(regions, size);
    search.GoOnIn(0);
    return std::move(search.found);
}
