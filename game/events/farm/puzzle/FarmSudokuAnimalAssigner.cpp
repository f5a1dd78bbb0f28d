/*
 * Gives each solution cell an animal id in a flat list, row by row, and leaves the other entries
 * empty.
 */
#include "game/events/farm/puzzle/FarmSudokuAnimalAssigner.h"

#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"

std::vector<std::string> FarmSudokuAnimalAssigner::Assign(std::vector<FarmSudokuCellPos> solution, int size,
                                                          std::vector<std::string> unlocked,
                                                          const std::string& pendingUnlock, Random& random)
{
    if (unlocked.empty())
        unlocked.emplace_back(FarmSudokuAnimalCatalog::First);
    // The list is a copy, so the caller's order stays. Its front is now a random cell, which goes
    // to the newcomer.
    random.Shuffle(solution);
    std::vector<std::string> animals(static_cast<size_t>(size * size));
    for (const FarmSudokuCellPos& cell : solution) {
        const bool isNewcomer = !pendingUnlock.empty() && cell == solution.front();
        // With size 5, row 2 and column 3 give index 13.
        animals[static_cast<size_t>(cell.r * size + cell.c)] = isNewcomer ? pendingUnlock : random.Choose(unlocked);
    }
    return animals;
}
