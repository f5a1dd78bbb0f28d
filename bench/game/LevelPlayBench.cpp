/*
 * Measures frames of a level during play and at rest, and how long a level takes to open.
 * PlayedLevel brings the game to its map and lets it settle; then Open drives frames until the
 * panel accepts play, while Ask just makes the request so that LevelOpens can time the frames that
 * follow. The work that chooses taps or lets an opened level settle is kept out of the timing.
 */
#include "bench/Allocations.h"
#include "engine/platform/Engine.h"
#include "game/Game.h"
#include "game/data/PlayerDataComponent.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <ctime>
#include <filesystem>

// A level on its screen. "CPU" is what the game's thread spends.

namespace {

constexpr float FrameLength = 1 / 60.0f;

// Counts the calling thread alone, so neither waiting nor work on other threads adds to it. 2 s
// and 500,000,000 ns give 2500.
double CpuMilliseconds()
{
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

class PlayedLevel {
public:
    PlayedLevel()
    {
        game.Start();
        while (!GameManager::HasUI() || !GameManager::UI().IsShown("MapTopPanelManager"))
            engine.Frame(FrameLength);
        Run(10); // what is loaded meanwhile is there
    }

    // Seconds of game time, not of the clock: Run(3) is about 180 frames, made as fast as they go.
    void Run(float seconds)
    {
        for (; seconds > 0; seconds -= FrameLength)
            engine.Frame(FrameLength);
    }
    // The level number is set before the panel is shown, so that the panel finds it. No frame runs
    // in here; the caller has to drive them.
    void Ask(int level)
    {
        GameManager::PlayerData().SetNowLevel(level);
        GameManager::UI().HideAllUIForm();
        GameManager::UI().ShowUIForm("PlinketPanel");
    }
    void Open(int level)
    {
        Ask(level);
        // Current is null until there is a panel, so that is asked first.
        while (!PlinketPanel::Current() || !PlinketPanel::Current()->IsPlaying())
            engine.Frame(FrameLength);
    }

    static EngineOptions Options()
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench-level").string();
        std::filesystem::remove_all(options.dataFolder);
        return options;
    }

    Engine engine{Options()};
    Game game;
};

// Somebody taps twelve times a second: five tiles are always in the air, and threes burst.
void BusyLevelFrame(benchmark::State& state)
{
    constexpr int FramesBetweenTaps = 5;
    PlayedLevel level;
    Random random(1);
    int frame = 0, drawCalls = 0;
    level.Open(57);
    for (auto _ : state) {
        // Fetched anew in each iteration, because opening the level again below may put another
        // panel in its place.
        PlinketPanel& panel = *PlinketPanel::Current();
        // One tap in five frames is 60 / 5 = 12 a second, or 200 turns to tap in the 1000
        // iterations.
        if (++frame % FramesBetweenTaps == 0) {
            state.PauseTiming();
            // With fewer than nine tiles on the board, or when the player finds no tap, the level
            // is opened again, so that the measured frames stay busy ones. The timer rests
            // meanwhile, as neither choosing nor opening belongs to a frame.
            TileItem* tile =
                panel.Run().Board().Count() < 9 ? nullptr : Player(panel.Run(), {.knowsAll = true}, random).ChooseTap();
            tile ? panel.Tap(*tile) : level.Open(57);
            state.ResumeTiming();
        }
        level.engine.Frame(FrameLength);
        drawCalls = std::max(drawCalls, level.engine.renderer.Statistics().drawCalls);
    }
    state.counters["draw calls"] = drawCalls;
}
BENCHMARK(BusyLevelFrame)->Unit(benchmark::kMicrosecond)->Iterations(1000);

void RestingLevelFrame(benchmark::State& state)
{
    PlayedLevel level;
    level.Open(57);
    // Three more seconds let the opening movement end before the allocations are counted.
    level.Run(3);
    const uint64_t allocations = AllocationsSoFar();
    for (auto _ : state)
        level.engine.Frame(FrameLength);
    state.counters["allocations"] =
        static_cast<double>(AllocationsSoFar() - allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(RestingLevelFrame)->Unit(benchmark::kMicrosecond)->Iterations(300);

// From the moment the flow asks for the level until it is seen.
void LevelOpens(benchmark::State& state)
{
    PlayedLevel level;
    double longest = 0;
    int frames = 0;
    for (auto _ : state) {
        level.Ask(static_cast<int>(state.range(0)));
        // Ask has hidden all forms, so the loop runs until the panel is shown again. The count
        // starts from zero in each iteration.
        for (frames = 0; !GameManager::UI().IsShown("PlinketPanel"); ++frames) {
            const double start = CpuMilliseconds();
            level.engine.Frame(FrameLength);
            longest = std::max(longest, CpuMilliseconds() - start);
        }
        state.PauseTiming();
        // Lets the level finish what it does after opening, outside the timing, so that it does
        // not run into the next request.
        level.Run(5);
        state.ResumeTiming();
    }
    // The frames are those of the last opening, while the longest frame is taken over all
    // openings.
    state.counters["frames"] = frames;
    state.counters["longest ms"] = longest;
}
BENCHMARK(LevelOpens)->Arg(57)->Arg(398)->Unit(benchmark::kMillisecond)->Iterations(5);

} // namespace
