/*
 * Keeps one state for each bed of a level and updates them as beds are revealed. Reveal marks the
 * bed, chooses the praise and, for a find, rules out the beds that the animal excludes. Hidden
 * compares the solution with these states, and whether the board is solved or can be solved is
 * derived from it.
 */
#include "game/events/farm/puzzle/FarmSudokuBoard.h"

#include <iterator>

FarmSudokuBoard::FarmSudokuBoard(FarmSudokuLevelData newLevel)
    : level(std::move(newLevel)), states(level.regions.size())
{
}

FarmSudokuBoard::FarmSudokuBoard(FarmSudokuLevelData newLevel, std::vector<int> newStates, int praiseCount)
    : level(std::move(newLevel)), states(std::move(newStates)), praiseCount(praiseCount)
{
    // A short list is filled up with 0, which is Unexplored, and a long one is cut, so that each
    // bed has a state.
    states.resize(level.regions.size());
}

bool FarmSudokuBoard::CanBeSolved() const
{
    // A hidden animal whose bed is marked as ruled out or missed makes this false.
    return std::ranges::all_of(Hidden(), [this](FarmSudokuCellPos cell) { return IsUnexplored(cell); });
}

std::vector<FarmSudokuCellPos> FarmSudokuBoard::Hidden() const
{
    std::vector<FarmSudokuCellPos> hidden;
    std::ranges::copy_if(level.solution, std::back_inserter(hidden),
                         [this](FarmSudokuCellPos cell) { return At(cell) != Found; });
    return hidden;
}

FarmSudokuBoard::Look FarmSudokuBoard::Reveal(FarmSudokuCellPos cell)
{
    Look look{.isFound = level.HidesAnimal(cell)};
    // Has to come before the states change, as PraiseFor counts unexplored beds. The flag still
    // tells of the look before; a miss clears it.
    if (look.isFound && wasFoundLast)
        look.praise = PraiseFor(cell);
    wasFoundLast = look.isFound;
    states[level.IndexOf(cell)] = look.isFound ? Found : Missed;
    if (look.isFound)
        look.ruledOut = RuleOutRound(cell);
    return look;
}

bool FarmSudokuBoard::Exclude(FarmSudokuCellPos one, FarmSudokuCellPos other) const
{
    return one.r == other.r || one.c == other.c || one.RingRound(other) <= 1 ||
           level.RegionAt(one) == level.RegionAt(other);
}

std::vector<FarmSudokuCellPos> FarmSudokuBoard::RuleOutRound(FarmSudokuCellPos animal)
{
    std::vector<FarmSudokuCellPos> cells;
    for (size_t i = 0; i < states.size(); ++i)
        if (const FarmSudokuCellPos cell = level.CellAt(i);
            states[i] == Unexplored && cell != animal && Exclude(cell, animal)) {
            states[i] = RuledOut;
            cells.push_back(cell);
        }
    // Beds at the same distance keep their row by row order.
    std::ranges::stable_sort(cells, {}, [animal](FarmSudokuCellPos cell) { return cell.RingRound(animal); });
    return cells;
}

// Reasoning earns more and more praise, luck always the same.
std::string FarmSudokuBoard::PraiseFor(FarmSudokuCellPos animal)
{
    constexpr const char* Reasoned[] = {"Viravova.Great", "Viravova.Excellent", "Viravova.Well done",
                                        "Viravova.Good job", "Viravova.Outstanding"};
    int possible = 0; // beds where it could have been
    // The revealed bed is still unexplored here and counts itself, so 1 means that its colour had
    // no other bed left.
    for (size_t i = 0; i < states.size(); ++i)
        possible += states[i] == Unexplored && level.regions[i] == level.RegionAt(animal);
    if (possible > 1)
        return possible == 2 ? "Viravova.Lucky" : "Viravova.Super";
    // Only reasoned finds raise the count. From the fifth on the index stays at 4, the last term.
    return Reasoned[std::min<size_t>(static_cast<size_t>(praiseCount++), std::size(Reasoned) - 1)];
}
