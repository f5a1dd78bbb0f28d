/*
 * Makes the farm's boards as JSON files and checks them. Make draws a board for each number and
 * writes it; Judge reads the files back, prints a table of the good ones and names the fault of
 * the others. Both rest on the same test, that reasoning alone solves the board.
 */
#include "levels/farm/FarmBoards.h"

#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/events/farm/puzzle/FarmSudokuLevelFile.h"
#include "game/events/farm/puzzle/FarmSudokuLevelGenerator.h"
#include "game/events/farm/puzzle/FarmSudokuReasoning.h"
#include "game/events/farm/puzzle/FarmSudokuSolver.h"

#include <iostream>

namespace {

constexpr int Count = 50;

FarmSudokuLevelData Draw(int number)
{
    // Seeded from entropy, so each run draws other boards. The loop has no limit: it ends with the
    // first board that reasoning can solve.
    FarmSudokuLevelGenerator generator(Random::FromEntropy());
    while (true)
        if (const auto board = generator.TryGenerate(number); board && FarmSudokuReasoning::LooksNeededFor(*board))
            return *board;
}

// An empty answer means no fault. The size and the board's own animals are checked before the
// solver gets to work on the regions.
std::string FaultOf(int number, const FarmSudokuLevelData& board)
{
    if (board.size != FarmSudokuAnimalCatalog::GetBoardSizeForLevel(number))
        return "has the wrong size";
    if (!board.IsPlayable())
        return "has not one animal in each row, column and colour";
    const auto solutions = FarmSudokuSolver::Solve(board.regions, board.size);
    // The board's animals have passed IsPlayable by now, so finding no solution is put down to
    // animals that touch.
    if (solutions.size() != 1)
        return solutions.empty() ? "has animals that touch" : "has several solutions";
    return FarmSudokuReasoning::LooksNeededFor(board) ? "" : "cannot be solved without a guess";
}

} // namespace

std::set<int> FarmBoards::All()
{
    std::set<int> numbers;
    for (int number = 1; number <= Count; ++number)
        numbers.insert(number);
    return numbers;
}

std::filesystem::path FarmBoards::FileOf(int number) const
{
    return folder / (FarmSudokuLevelFile::Name(number) + ".json");
}

void FarmBoards::Make(const std::set<int>& numbers) const
{
    for (const int number : numbers)
        WriteWhole(FileOf(number), FarmSudokuLevelFile::Of(number, Draw(number)).ToText());
}

bool FarmBoards::Judge(const std::set<int>& numbers) const
{
    bool isSound = true;
    std::cout << "board\tbeds\tlooks\n";
    for (const int number : numbers) {
        FarmSudokuLevelFile file;
        // A file that does not parse and one that holds no board both end up as nullopt.
        const auto board = FromJson(file, ReadWhole(FileOf(number))) ? file.ToBoard() : std::nullopt;
        const std::string fault = board ? FaultOf(number, *board) : "is no board";
        // No fault implies that LooksNeededFor has a value, which the line below relies on.
        if (fault.empty())
            std::cout << Format("{0}\t{1} x {1}\t{2}\n", number, board->size,
                                *FarmSudokuReasoning::LooksNeededFor(*board));
        else
            std::cerr << FileOf(number).filename().string() << ' ' << fault << '\n';
        // Goes on after a fault, so that one run reports on all the numbers.
        isSound &= fault.empty();
    }
    return isSound;
}
