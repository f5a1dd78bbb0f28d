/*
 * Compares the tween system with a plain loop that moves the same 10,000 objects, and times the
 * starting and ending of short tweens. Each benchmark reports items processed, so the results can
 * be read as a cost for each move.
 */
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int Count = 10'000;

// The yardstick: what anybody would write who has these objects to move and nothing else to think of.
struct PlainMove {
    SceneObject* object;
    Vec2 from;
    Vec2 to;
    float time;
    float length;
    Ease ease;
};

std::vector<SceneObject*> MakeObjects(Scene& scene)
{
    std::vector<SceneObject*> objects;
    for (int i = 0; i < Count; ++i)
        objects.push_back(&scene.Root().AddChild("object"));
    return objects;
}

void PlainLoop(benchmark::State& state)
{
    Scene scene;
    std::vector<PlainMove> moves;
    // With steps of 0.01 toward a length of a million, the moves stay under way throughout, as do
    // those of LiveTweens.
    for (SceneObject* object : MakeObjects(scene))
        moves.push_back({object, {}, {100, 200}, 0, 1e6f, Ease::OutQuad});
    for (auto _ : state)
        for (PlainMove& move : moves) {
            move.time += 0.01f;
            float progress = Eased(move.ease, move.time / move.length);
            move.object->SetPosition(move.from + (move.to - move.from) * progress);
        }
    state.SetItemsProcessed(state.iterations() * Count);
}

void LiveTweens(benchmark::State& state)
{
    // Made before the moves start, since MoveTo is not handed it, and destroyed after the scene.
    Tweens tweens(Count);
    Scene scene;
    for (SceneObject* object : MakeObjects(scene))
        object->MoveTo({100, 200}, 1e6f);
    for (auto _ : state)
        tweens.Update(0.01f, 0.01f);
    state.SetItemsProcessed(state.iterations() * Count);
}

void StartingAndEndingTweens(benchmark::State& state)
{
    Tweens tweens(1000);
    Scene scene;
    SceneObject& object = scene.Root().AddChild("object");
    for (auto _ : state) {
        // A length of 0 lets the Update below finish what this pass started, so tweens do not pile
        // up from pass to pass.
        for (int i = 0; i < 100; ++i)
            object.MoveTo({100, 200}, 0);
        tweens.Update(0.01f, 0.01f);
    }
    state.SetItemsProcessed(state.iterations() * 100);
}

} // namespace

BENCHMARK(PlainLoop)->Unit(benchmark::kMicrosecond);
BENCHMARK(LiveTweens)->Unit(benchmark::kMicrosecond);
BENCHMARK(StartingAndEndingTweens)->Unit(benchmark::kMicrosecond);
