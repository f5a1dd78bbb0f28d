/*
 * Plants a random placement of animals, has a callback divide the board round it, and returns the
 * first board that can be reasoned out. TryGenerate and TryGenerateEmergency share that loop in
 * Try and differ in the callback and the time they allow: the first insists on a single solution,
 * the second only on good sizes. Both draw from the one random member, so each call moves it on.
 */
#include "game/events/farm/puzzle/FarmSudokuLevelGenerator.h"

#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/events/farm/puzzle/FarmSudokuPlacements.h"
#include "game/events/farm/puzzle/FarmSudokuReasoning.h"
#include "game/events/farm/puzzle/FarmSudokuRegions.h"
#include "game/events/farm/puzzle/FarmSudokuSolver.h"

#include <ctime>

namespace {

// At most 80 placements with 12 divisions each, so the loops end after 960 even if the stopwatch
// stands still.
constexpr int SolverMaxAttempts = 80;
constexpr int LevelGenerateMaxGrowPerSeed = 12;
constexpr int LevelGenerateMaxMilliseconds = 800; // boards are made ahead, and slow phones need them
constexpr int LevelGenerateEmergencyMaxMilliseconds = 40;

// On a tie the lowest number wins, since only a larger count replaces it: sizes 1, 5, 5 give
// colour 1.
int LargestRegion(const FarmSudokuLevelData& board)
{
    int largest = 0;
    for (int region = 1; region < board.size; ++region)
        if (std::ranges::count(board.regions, region) > std::ranges::count(board.regions, largest))
            largest = region;
    return largest;
}

} // namespace

int FarmSudokuLevelGenerator::MillisecondsOfThread()
{
    // Cut to whole milliseconds: 2 s and 345,678,901 ns give 2345. Only the difference of two
    // calls on the same thread is of use.
    timespec worked{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
    return static_cast<int>(worked.tv_sec * 1000 + worked.tv_nsec / 1'000'000);
}

// Plants animals, and divides the board round them until it can be solved without a guess. One that takes a guess is
// kept for want of a better one.
template <class Divide>
std::optional<FarmSudokuLevelData> FarmSudokuLevelGenerator::Try(int activityLevel, int longest, const Divide& divide)
{
    // Taken before Of, so that listing the placements for the first time counts as well. The limit
    // is checked before each division; one that has begun may overrun it.
    const int start = stopwatch();
    const int size = FarmSudokuAnimalCatalog::GetBoardSizeForLevel(activityLevel);
    std::optional<FarmSudokuLevelData> spare;
    for (int attempt = 0; attempt < SolverMaxAttempts; ++attempt) {
        const FarmSudokuPlacements::Columns planted = random.Choose(FarmSudokuPlacements::Of(size).all);
        for (int i = 0; i < LevelGenerateMaxGrowPerSeed; ++i) {
            if (stopwatch() - start > longest)
                return spare;
            FarmSudokuLevelData board{size, divide(planted, size)};
            // A dead end, or a division that the callback turned down. It uses up one of the 12
            // tries.
            if (board.regions.empty())
                continue;
            // The solution has to be in place before the next two calls: AssignAnimals goes
            // through it, and LooksNeededFor compares its size.
            for (int row = 0; row < size; ++row)
                board.solution.push_back({row, planted[static_cast<size_t>(row)]});
            board.animals = AssignAnimals(board, activityLevel);
            if (FarmSudokuReasoning::LooksNeededFor(board))
                return board;
            spare = std::move(board);
        }
    }
    return spare;
}

std::optional<FarmSudokuLevelData> FarmSudokuLevelGenerator::TryGenerate(int activityLevel)
{
    const bool isOpening = FarmSudokuAnimalCatalog::IsStageOpeningLevel(activityLevel);
    return Try(activityLevel, LevelGenerateMaxMilliseconds,
               [&](const FarmSudokuPlacements::Columns& planted, int size) {
                   std::vector<int> regions = FarmSudokuRegions::Grow(planted, size, random);
                   // The sizes come first: an empty result of Grow fails there, as its colours
                   // have no beds, and so never reaches Solve, which would read past its end.
                   const bool isGood = FarmSudokuRegions::HaveGoodSizes(regions, size, isOpening) &&
                                       FarmSudokuSolver::Solve(regions, size).size() == 1;
                   return isGood ? regions : std::vector<int>();
               });
}

std::optional<FarmSudokuLevelData> FarmSudokuLevelGenerator::TryGenerateEmergency(int activityLevel)
{
    const bool isOpening = FarmSudokuAnimalCatalog::IsStageOpeningLevel(activityLevel);
    return Try(activityLevel, LevelGenerateEmergencyMaxMilliseconds,
               [&](const FarmSudokuPlacements::Columns& planted, int size) {
                   std::vector<int> regions = FarmSudokuRegions::Flood(planted, size, isOpening, random);
                   return FarmSudokuRegions::HaveGoodSizes(regions, size, isOpening) ? regions : std::vector<int>();
               });
}

// Who moves in next hides where there are most beds.
std::vector<std::string> FarmSudokuLevelGenerator::AssignAnimals(const FarmSudokuLevelData& board, int activityLevel)
{
    const std::vector<std::string> known = FarmSudokuAnimalCatalog::KnownBefore(activityLevel);
    const std::string newcomer = FarmSudokuAnimalCatalog::GetUnlockAtLevel(activityLevel);
    const int largest = LargestRegion(board);
    // One entry a bed, row by row; it stays empty where nobody hides.
    std::vector<std::string> animals(board.regions.size());
    for (const FarmSudokuCellPos& cell : board.solution)
        animals[board.IndexOf(cell)] =
            !newcomer.empty() && board.RegionAt(cell) == largest ? newcomer : random.Choose(known);
    return animals;
}
