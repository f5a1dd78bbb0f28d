/*
 * Measures starts with and without downloaded bundles, a thousand sprite loads asked for at once,
 * and the memory that stays after forms were opened and closed. RunningGame supplies a silent log,
 * an engine and a game that has run one frame. What it downloads outlasts it in the data folder,
 * and that is how the warm start is prepared.
 */
#include "bench/Offscreen.h"
#include "engine/core/Log.h"
#include "game/Game.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/ui/GameUIComponent.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <malloc.h>
#include <optional>

namespace {

// Swaps in a sink that drops every message and keeps the former one, which the destructor puts
// back.
struct Silence {
    ~Silence() { SetLogSink(std::move(before)); }
    LogSink before = SetLogSink([](LogLevel, std::string_view) {});
};

struct RunningGame {
    RunningGame() { engine.Frame(1 / 60.0f); }

    void FetchEverything()
    {
        // One bundle after the other: the inner loop drives the delivery by hand until the
        // download is done, since no frames run here. Done is all it asks, not whether the
        // download succeeded.
        for (const BundleInfo& bundle : engine.assets.Catalog().bundles)
            for (auto download = ContentDelivery::Get().Download(bundle.name); !download->IsDone();)
                ContentDelivery::Get().Update();
    }

    // Declared first, so that the log is quiet before the engine is built and stays so until the
    // engine is gone.
    Silence silence;
    Engine engine{Offscreen()};
    Game game;
};

// Cold: nothing was downloaded yet. Warm: every bundle of the catalog is on the device.
void Start(benchmark::State& state, bool isWarm)
{
    std::filesystem::remove_all(Offscreen().dataFolder);
    // A temporary game that ends with this statement, before the loop builds another on the same
    // folder.
    if (isWarm)
        RunningGame().FetchEverything();
    for (auto _ : state) {
        // The optional lets the game be destroyed while the timer is paused. As a plain local it
        // would be destroyed at the end of the iteration, with the timer running.
        std::optional<RunningGame> running(std::in_place);
        state.PauseTiming();
        running.reset();
        state.ResumeTiming();
    }
}

void AThousandQueuedLoads(benchmark::State& state, bool isInMemory)
{
    constexpr int Loads = 1000;
    RunningGame running;
    const std::vector<std::string> sprites = running.engine.assets.Keys(AssetKind::Sprite);
    std::vector<Sprite> kept;
    // The kept sprites hold their pages, so UnloadUnused cannot drop these between iterations.
    // Read from disk, the condition is false at once and nothing is kept.
    for (size_t i = 0; isInMemory && i < sprites.size(); ++i)
        kept.push_back(running.engine.assets.LoadSprite(sprites[i]));
    for (auto _ : state) {
        // The callbacks hold this by reference, so the iteration must not end before it reaches
        // zero. The loop of frames below sees to that.
        int missing = Loads;
        std::vector<AssetHandle> handles;
        // With 300 sprites, load 300 would ask for sprite 0 again. The catalog must hold at least
        // one sprite for the remainder to be defined.
        for (int i = 0; i < Loads; ++i)
            handles.push_back(GameManager::Resource().LoadAssetAsync<Sprite>(
                sprites[static_cast<size_t>(i) % sprites.size()], [&](Sprite) { --missing; }));
        while (missing > 0)
            running.engine.Frame(1 / 60.0f);
        GameManager::Resource().Release(handles);
        running.engine.assets.UnloadUnused();
    }
}

// After one round everything that is kept on purpose is there; ten more rounds must add nothing.
void FormsOpenedAndClosedTenTimes(benchmark::State& state)
{
    RunningGame running;
    std::vector<std::string> forms;
    // A layout counts as a form if a class of the same name exists and derives from UIForm.
    for (const std::string& layout : running.engine.assets.Keys(AssetKind::Layout))
        if (const ComponentClass* type = ComponentClass::Find(layout); type && type->info().IsA(&TagOf<UIForm>))
            forms.push_back(layout);
    auto round = [&] {
        // Sixty frames, a second of game time, after each step, so that showing, hiding and
        // releasing can run to their end.
        auto pass = [&] {
            for (int frame = 0; frame < 60; ++frame)
                running.engine.Frame(1 / 60.0f);
        };
        for (const std::string& form : forms) {
            GameManager::UI().ShowUIForm(form);
            pass();
            GameManager::UI().ForceHideUIForm(form);
            pass();
        }
        GameManager::UI().ReleaseAllUIForm();
        pass();
        running.engine.assets.UnloadUnused();
    };
    auto used = [] {
        const struct mallinfo2 memory = mallinfo2();
        // Bytes in use from the heap plus those in blocks mapped separately, in KB. Without the
        // second part large allocations would be missed.
        return static_cast<double>(memory.uordblks + memory.hblkhd) / 1024;
    };
    round();
    const double before = used();
    for (auto _ : state)
        for (int i = 0; i < 10; ++i)
            round();
    state.counters["forms"] = static_cast<double>(forms.size());
    state.counters["KB that stayed"] = used() - before;
}

} // namespace

BENCHMARK_CAPTURE(Start, cold, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Start, warm, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(AThousandQueuedLoads, fromDisk, false)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(AThousandQueuedLoads, inMemory, true)->Unit(benchmark::kMillisecond)->UseRealTime();
// One iteration, so the memory counter stands for exactly ten rounds.
BENCHMARK(FormsOpenedAndClosedTenTimes)->Unit(benchmark::kMillisecond)->Iterations(1);
