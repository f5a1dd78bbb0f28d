/*
 * Measures a start with an empty data folder, and a frame of the map once it has come to rest.
 * Both benchmarks get their engine from Offscreen, which deletes the folder first.
 */
#include "bench/Allocations.h"
#include "engine/platform/Engine.h"
#include "game/Game.h"
#include "game/ui/GameUIComponent.h"

#include <benchmark/benchmark.h>
#include <filesystem>

// The game as a new player meets it.

namespace {

EngineOptions Offscreen()
{
    EngineOptions options;
    options.window.isOffscreen = true;
    options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench-game").string();
    std::filesystem::remove_all(options.dataFolder);
    return options;
}

// Offscreen is called in the loop, so each iteration starts without saves. Deleting the folder and
// destroying game and engine are part of the measured time.
void StartToFirstFrame(benchmark::State& state)
{
    for (auto _ : state) {
        Engine engine(Offscreen());
        Game game;
        game.Start();
        engine.Frame();
    }
}

// The map, once everything has moved to its place.
void SteadyFrame(benchmark::State& state)
{
    Engine engine(Offscreen());
    Game game;
    game.Start();
    while (!GameManager::HasUI() || !GameManager::UI().IsShown("MapTopPanelManager"))
        engine.Frame(1 / 60.0f);
    // 600 frames are ten seconds of game time, enough for the map's opening movement to end.
    for (int i = 0; i < 600; ++i)
        engine.Frame(1 / 60.0f);
    const uint64_t allocations = AllocationsSoFar();
    for (auto _ : state)
        engine.Frame(1 / 60.0f);
    // Allocations for one frame on average: 3000 of them over 1000 iterations would show as 3.
    state.counters["allocations"] =
        static_cast<double>(AllocationsSoFar() - allocations) / static_cast<double>(state.iterations());
}

} // namespace

BENCHMARK(StartToFirstFrame)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();
BENCHMARK(SteadyFrame)->Unit(benchmark::kMicrosecond);
