#pragma once

#include "engine/core/Random.h"
#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

#include <functional>
#include <optional>

// Makes new boards. The largest take a few milliseconds, seldom some dozens, and on slow phones ten times as long: too
// long for a frame of the game, so it is asked beside it. What it did before does not matter, so that each thread may
// have one of its own.
class FarmSudokuLevelGenerator {
public:
    using Stopwatch = std::function<int()>; // tells milliseconds

    explicit FarmSudokuLevelGenerator(Random random, Stopwatch stopwatch = MillisecondsOfThread)
        : random(random), stopwatch(std::move(stopwatch))
    {
    }

    // One with a single solution; none when the time was too short.
    std::optional<FarmSudokuLevelData> TryGenerate(int activityLevel);
    // One that holds together, and may have more of them.
    std::optional<FarmSudokuLevelData> TryGenerateEmergency(int activityLevel);

    // What this thread has worked: it does not run while others do.
    static int MillisecondsOfThread();

private:
    template <class Divide>
    std::optional<FarmSudokuLevelData> Try(int activityLevel, int longest, const Divide& divide);
    std::vector<std::string> AssignAnimals(const FarmSudokuLevelData& board, int activityLevel);

    Random random;
    Stopwatch stopwatch;
};
