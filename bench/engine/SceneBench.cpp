/*
 * Measures the scene's own work on a thousand objects, with no renderer. One benchmark runs whole
 * frames and counts their allocations; the other moves a parent and asks each child where it is in
 * the world.
 */
#include "bench/Allocations.h"
#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

// What a frame of many objects costs before anything is drawn.

namespace {

constexpr int Count = 1000;

class Busy : public Component {
    void EachFrame() override { benchmark::DoNotOptimize(++frames); }
    int frames = 0;
    FIELDS(Busy, Component)
};

class Still : public Component {
    FIELDS(Still, Component)
};

// Most stand still; one in ten wants a call each frame.
void UpdateObjects(benchmark::State& state)
{
    Clock clock;
    Scene scene;
    // All 1000 objects get a Still and every tenth a Busy as well, so 100 components have work in
    // a frame.
    for (int i = 0; i < Count; ++i) {
        SceneObject& object = scene.Root().AddChild("object");
        object.Add<Still>();
        if (i % 10 == 0)
            object.Add<Busy>();
    }
    auto frame = [&] {
        clock.BeginFrame(1 / 60.0f);
        scene.Update();
        scene.EndFrame();
    };
    // One frame before counting begins, so that first-time work is left out. The counter below is
    // the sum over all passes, not an average.
    frame();
    uint64_t allocations = AllocationsSoFar();
    for (auto _ : state)
        frame();
    state.counters["allocations"] = static_cast<double>(AllocationsSoFar() - allocations);
}

void MoveBoardOfObjects(benchmark::State& state)
{
    Scene scene;
    SceneObject& board = scene.Root().AddChild("board");
    for (int i = 0; i < Count; ++i)
        board.AddChild("object").SetPosition({static_cast<float>(i), 0});
    float x = 0;
    for (auto _ : state) {
        // The board is in a new place each pass, so a child's transform from the last pass is out
        // of date when ToWorld is asked for.
        board.SetPosition({++x, 0});
        for (SceneObject* object : board.Children())
            benchmark::DoNotOptimize(object->ToWorld());
    }
}

} // namespace

BENCHMARK(UpdateObjects)->Unit(benchmark::kMicrosecond);
BENCHMARK(MoveBoardOfObjects)->Unit(benchmark::kMicrosecond);
