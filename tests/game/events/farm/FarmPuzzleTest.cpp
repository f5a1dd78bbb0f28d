/*
 * Checks the puzzle behind the farm without any game around it: boards from the build and from the
 * generator, the solver, the hints and the board's own rules. ExpectFair is the common measure:
 * one solution, the one the board names, and a way to it without a guess. Chance comes from seeded
 * Random objects and time from clocks passed in as functions, so a failure can be repeated.
 */
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalAssigner.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/events/farm/puzzle/FarmSudokuHintSolver.h"
#include "game/events/farm/puzzle/FarmSudokuLevelFile.h"
#include "game/events/farm/puzzle/FarmSudokuLevelGenerator.h"
#include "game/events/farm/puzzle/FarmSudokuReasoning.h"
#include "game/events/farm/puzzle/FarmSudokuRegionGenerator.h"
#include "game/events/farm/puzzle/FarmSudokuRegions.h"
#include "game/events/farm/puzzle/FarmSudokuSolver.h"

#include <gtest/gtest.h>

namespace {

using Cells = std::vector<FarmSudokuCellPos>;

// Boards are numbered from 1 to 50, each with a file of its own in the build.
constexpr int Boards = 50;

// However busy the machine is.
FarmSudokuLevelGenerator Generator(uint64_t seed)
{
    // This clock stands still, so the generator never runs out of time and its board depends on
    // the seed and the number alone.
    return FarmSudokuLevelGenerator(Random(seed), [] { return 0; });
}

FarmSudokuLevelData InBuild(int number)
{
    FarmSudokuLevelFile file;
    std::string error;
    // EXPECT and not ASSERT, since ASSERT cannot be used in a function that returns a value. The
    // path is relative, so the tests must be started where content/ is found.
    EXPECT_TRUE(FromJson(file, ReadWhole("content/data/farm/" + FarmSudokuLevelFile::Name(number) + ".json"), &error))
        << error;
    return file.ToBoard().value_or(FarmSudokuLevelData());
}

// Returns nothing so that ASSERT can be used: front() below is reached when there is exactly one
// solution. A failed ASSERT ends this check but not the caller's loop over the boards.
void ExpectFair(const FarmSudokuLevelData& board, int number)
{
    EXPECT_TRUE(board.IsPlayable()) << number;
    EXPECT_EQ(board.size, FarmSudokuAnimalCatalog::GetBoardSizeForLevel(number)) << number;
    const auto solutions = FarmSudokuSolver::Solve(board.regions, board.size);
    ASSERT_EQ(solutions.size(), 1) << number;
    EXPECT_EQ(solutions.front(), board.solution) << number;
    EXPECT_TRUE(FarmSudokuReasoning::LooksNeededFor(board)) << number << " takes a guess";
}

} // namespace

TEST(FarmPuzzle, every_board_has_one_solution_and_a_place_to_begin)
{
    // In the order in which they move in, as moved walks through the list at those levels that
    // unlock somebody. The count at the end shows that none of the seven was left out.
    const std::string newcomers[] = {"mouse", "cat", "dog", "rabbit", "pig", "sheep", "cow"};
    int moved = 0;
    for (int number = 1; number <= Boards; ++number) {
        ExpectFair(InBuild(number), number);
        const auto made = Generator(static_cast<uint64_t>(number)).TryGenerate(number);
        ASSERT_TRUE(made) << number;
        ExpectFair(*made, number);
        EXPECT_TRUE(FarmSudokuRegions::HaveGoodSizes(made->regions, made->size,
                                                     FarmSudokuAnimalCatalog::IsStageOpeningLevel(number)));
        const std::string newcomer = FarmSudokuAnimalCatalog::GetUnlockAtLevel(number);
        if (newcomer.empty())
            continue;
        EXPECT_EQ(newcomer, newcomers[moved++]);
        EXPECT_EQ(std::ranges::count(made->animals, newcomer), 1) << "who moves in next hides on the board";
    }
    EXPECT_EQ(moved, 7);
}

TEST(FarmPuzzle, boards_are_fair_on_slow_phones_too)
{
    constexpr int MillisecondsPerTry = 7; // ten times those of a fast machine
    for (uint64_t seed = 0; seed < 20; ++seed) {
        int milliseconds = 0;
        // Time moves on by 7 ms whenever the generator reads the clock, however fast the machine
        // is. Running short of time may change which board comes, but not whether it is fair.
        FarmSudokuLevelGenerator slow(Random(seed), [&] { return milliseconds += MillisecondsPerTry; });
        const auto made = slow.TryGenerate(50);
        ASSERT_TRUE(made) << seed;
        ExpectFair(*made, 50);
    }
}

TEST(FarmPuzzle, a_quick_board_holds_together_and_none_comes_when_time_is_up)
{
    // A quick board has to be playable, but unlike those of TryGenerate it is not held to a single
    // solution.
    for (int number : {1, 5, 9, 14, 30})
        EXPECT_TRUE(Generator(3).TryGenerateEmergency(number).value_or(FarmSudokuLevelData()).IsPlayable()) << number;
    int milliseconds = 0;
    // Each look at the clock costs a whole second here, so the time is up before a board of level
    // 50 is ready, and the answer is empty rather than half a board.
    FarmSudokuLevelGenerator late(Random(1), [&] { return milliseconds += 1000; });
    EXPECT_FALSE(late.TryGenerate(50));
}

TEST(FarmPuzzle, a_board_without_a_plan_has_all_colours_and_one_newcomer)
{
    Random random(5);
    for (int round = 0; round < 200; ++round) {
        // Sizes run from 1 to 8 and the second argument of Generate from 0 to 4. As 8 and 5 share
        // no factor, 200 rounds meet each of the 40 pairs five times.
        const int size = round % 8 + 1;
        const std::vector<int> regions = FarmSudokuRegionGenerator::Generate(size, round % 5, random);
        ASSERT_EQ(regions.size(), static_cast<size_t>(size * size));
        for (int region = 0; region < size; ++region)
            EXPECT_GT(std::ranges::count(regions, region), 0) << size;
        // Colour 0 stays small: one bed for 0, 1 and 2, at most two for 3 and 4. Round 3, for
        // example, has size 4 and may give it two beds.
        EXPECT_LE(std::ranges::count(regions, 0), round % 5 > 2 ? 2 : 1);
        EXPECT_LT(std::ranges::max(regions), size);
    }
    const auto animals = FarmSudokuAnimalAssigner::Assign({{0, 1}, {1, 3}, {2, 0}, {3, 2}}, 4, {}, "cat", random);
    EXPECT_EQ(std::ranges::count(animals, "cat"), 1);
    EXPECT_EQ(std::ranges::count(animals, "chicken"), 3);
}

TEST(FarmPuzzle, the_solver_tells_none_one_and_several_apart)
{
    // Read row by row. With one animal in each row and column and none touching another, a board
    // of size 4 allows two placements: columns 1, 3, 0, 2 and columns 2, 0, 3, 1. Both put one
    // animal into each quarter.
    EXPECT_EQ(FarmSudokuSolver::Solve({0, 0, 1, 1, 0, 0, 1, 1, 2, 2, 3, 3, 2, 2, 3, 3}, 4).size(), 2);
    // The second placement would put the animals of the last two rows both into colour 3, so the
    // first one remains.
    EXPECT_EQ(FarmSudokuSolver::Solve({0, 1, 1, 1, 0, 2, 2, 2, 0, 3, 3, 3, 3, 3, 3, 3}, 4).size(), 1);
    // The colours are the columns and rule out nothing more, so both placements stand.
    EXPECT_EQ(FarmSudokuSolver::Solve({0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3}, 4).size(), 2);
    // Colour 0 fills the two upper rows, which need an animal each, but a colour may have just
    // one.
    EXPECT_EQ(FarmSudokuSolver::Solve({0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 2, 3, 1, 1, 2, 3}, 4).size(), 0);
}

TEST(FarmPuzzle, damaged_boards_are_refused)
{
    const FarmSudokuLevelData good = InBuild(4);
    ASSERT_TRUE(good.IsPlayable());
    // Each kind of damage is done to a fresh copy, so one cannot hide behind another.
    const auto isRefused = [&good](auto damage) {
        FarmSudokuLevelData board = good;
        damage(board);
        return !board.IsPlayable();
    };
    // Board 4 has size 5, so its colours run from 0 to 4.
    EXPECT_TRUE(isRefused([](FarmSudokuLevelData& board) { board.regions[3] = 5; }));
    EXPECT_TRUE(isRefused([](FarmSudokuLevelData& board) { board.regions.pop_back(); }));
    EXPECT_TRUE(isRefused([](FarmSudokuLevelData& board) { board.solution.pop_back(); }));
    EXPECT_TRUE(isRefused([](FarmSudokuLevelData& board) { board.solution[0].c = board.solution[1].c; }));
    EXPECT_TRUE(isRefused([](FarmSudokuLevelData& board) { board.animals[board.IndexOf(board.solution[2])] = ""; }));

    // The way through text and back must keep the animals, and a file that lacks a bed must give
    // no board at all.
    FarmSudokuLevelFile file = FarmSudokuLevelFile::Of(4, good);
    FarmSudokuLevelFile read;
    ASSERT_TRUE(FromJson(read, file.ToText()));
    EXPECT_EQ(read.ToBoard()->animals, good.animals);
    file.regions.pop_back();
    EXPECT_FALSE(file.ToBoard());
}

// Looks and hints in any order, as often as one likes: a board can always be solved, and a hint is never wrong.
TEST(FarmPuzzle, can_be_won_whatever_the_player_does)
{
    Random whims(7);
    for (int round = 0; round < 400; ++round) {
        FarmSudokuBoard board(InBuild(round % Boards + 1));
        for (int looks = 0; !board.IsSolved(); ++looks) {
            // Each look opens one more bed, so 64 are enough even for a board of size 8, and a
            // board that never gets solved cannot keep the test running.
            ASSERT_LT(looks, 64);
            ASSERT_TRUE(board.CanBeSolved());
            if (whims.Chance(0.4f)) {
                const auto hint = FarmSudokuHintSolver::Find(board);
                ASSERT_TRUE(hint);
                // Ruling out beds around the target first must leave the target itself open, as
                // the next line has to find an animal there.
                if (whims.Chance(0.5f))
                    board.RuleOutRound(hint->target);
                EXPECT_TRUE(board.Reveal(hint->target).isFound);
                continue;
            }
            Cells unexplored;
            for (size_t i = 0; i < board.States().size(); ++i)
                if (const FarmSudokuCellPos cell = board.Level().CellAt(i); board.IsUnexplored(cell))
                    unexplored.push_back(cell);
            // There is something to choose from: a board that is unsolved but can be solved still
            // has an animal in an unexplored bed.
            board.Reveal(whims.Choose(unexplored));
            if (whims.Chance(0.2f)) // it is left, and comes back from the record
                board = FarmSudokuBoard(board.Level(), board.States(), board.PraiseCount());
        }
        EXPECT_FALSE(FarmSudokuHintSolver::Find(board));
    }
}

TEST(FarmPuzzle, hints_begin_with_what_the_player_could_have_found)
{
    using enum FarmSudokuHintSolver::HintMode;
    FarmSudokuBoard board(InBuild(1)); // its first colour has a single bed
    EXPECT_EQ(FarmSudokuHintSolver::Find(board)->mode, RegionSingle);
    EXPECT_EQ(FarmSudokuHintSolver::Find(board)->target, (FarmSudokuCellPos{0, 1}));
    board.Reveal({0, 1});
    // The animal at 0, 1 rules out its row, its column and the beds that touch it. In row 1 that
    // takes columns 0, 1 and 2, so 1, 3 is the single bed left.
    EXPECT_EQ(FarmSudokuHintSolver::Find(board)->mode, RowOrColSingle);
}

TEST(FarmPuzzle, praise_follows_only_one_find_after_another)
{
    FarmSudokuBoard board(InBuild(1));
    EXPECT_EQ(board.Reveal({0, 1}).praise, "");
    EXPECT_EQ(board.Reveal({1, 3}).praise, "Viravova.Great");
    // The count of praises is handed over, but not the run of finds. The next find therefore
    // begins a new run without praise, and the one after it gets the second word and not the first
    // again.
    board = FarmSudokuBoard(board.Level(), board.States(), board.PraiseCount());
    EXPECT_EQ(board.Reveal({2, 0}).praise, "") << "the first one of a visit";
    EXPECT_EQ(board.Reveal({3, 2}).praise, "Viravova.Excellent");
}
