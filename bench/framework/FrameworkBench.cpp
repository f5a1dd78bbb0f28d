/*
 * Measures the game framework's events, delayed tasks, reference pool and module updates, for time
 * and for allocations. The benchmarks hand their work to Measure, which runs it once to warm up
 * and then times it. That first run has to reach the full load of a pass, or the growth of pools
 * and lists would show up in the count.
 */
#include "bench/Allocations.h"
#include "engine/core/Clock.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/events/EventPool.h"
#include "game/framework/tasks/TaskComponent.h"

#include <benchmark/benchmark.h>

namespace {

// Once it is warm, none of this may ask for memory: the last column says how often it does.
template <class Work> void Measure(benchmark::State& state, Work work)
{
    work();
    const uint64_t before = AllocationsSoFar();
    for (auto _ : state)
        work();
    state.counters["allocations"] =
        static_cast<double>(AllocationsSoFar() - before) / static_cast<double>(state.iterations());
}

struct Rang : GameEventArgs {
    int number = 0;
    int Id() const override { return 1; }
    // Objects of the pool are used again, so a number must not linger from the last use.
    void Clear() override { number = 0; }
};

struct Listener : Object {
    // The cast is not checked: it holds because Rang is the one kind of event fired under the id
    // subscribed to.
    void Hear(Object*, GameEventArgs& e) { sum += static_cast<Rang&>(e).number; }
    int sum = 0;
};

void EventsToTenHandlers(benchmark::State& state)
{
    constexpr int Events = 100'000;
    EventPool events;
    Listener listeners[10];
    for (Listener& listener : listeners)
        events.Subscribe(1, {&listener, &Listener::Hear});
    Measure(state, [&] {
        // All 100,000 events are acquired before Update is called, so the warm-up run makes the
        // pool provide for that many at once.
        for (int i = 0; i < Events; ++i) {
            auto* e = ReferencePool::Acquire<Rang>();
            e->number = i;
            events.Fire(&listeners[0], e);
        }
        events.Update();
    });
    benchmark::DoNotOptimize(listeners[9].sum);
    // An item is an event, so the time for each covers the calls of all ten handlers.
    state.SetItemsProcessed(state.iterations() * Events);
}

void AddingAndRunningDelayedTasks(benchmark::State& state)
{
    constexpr int Tasks = 10'000;
    DelayTriggerTaskManager delays;
    int done = 0;
    Measure(state, [&] {
        // Each delay of 0.01 is shorter than the step of 0.02, so the tasks added in a pass are
        // due in that same pass and do not gather.
        for (int i = 0; i < Tasks; ++i)
            delays.AddDelayTriggerTask(0.01f, [&done] { ++done; });
        delays.Update(0.02f);
    });
    benchmark::DoNotOptimize(done);
    state.SetItemsProcessed(state.iterations() * Tasks);
}

void CountingDownDelayedTasks(benchmark::State& state)
{
    constexpr int Tasks = 10'000;
    DelayTriggerTaskManager delays;
    // A delay of a billion against steps of 0.02: no task comes due, and what is timed is the
    // counting down alone.
    for (int i = 0; i < Tasks; ++i)
        delays.AddDelayTriggerTask(1e9f, [] {});
    Measure(state, [&] { delays.Update(0.02f); });
    state.SetItemsProcessed(state.iterations() * Tasks);
}

void PooledReferences(benchmark::State& state)
{
    // The object released is there for the next Acquire, so after the warm-up the pool need not
    // make another.
    Measure(state, [] { ReferencePool::Release(ReferencePool::Acquire<Rang>()); });
}

// The number does nothing but make each Idle a type of its own, since modules are told apart by
// type.
template <int number> struct Idle : GameFrameworkModule {
    void Update(float, float) override {}
    void Shutdown() override {}
};
// Each type is registered with its tag, a function that makes it and one that gives its address.
// Registering them all comes first, then GetModule asks for each.
template <int... numbers> void MakeIdle(std::integer_sequence<int, numbers...>)
{
    (GameFrameworkEntry::Register(
         &TagOf<Idle<numbers>>,
         {[]() -> std::unique_ptr<GameFrameworkModule> { return std::make_unique<Idle<numbers>>(); },
          [](GameFrameworkModule& module) -> void* { return &module; }}),
     ...);
    (GameFrameworkEntry::GetModule<Idle<numbers>>(), ...);
}

// As many modules as the game has, those of events and tasks among them.
void ModulesWithNothingToDo(benchmark::State& state)
{
    Clock clock;
    GameFrameworkEntry::GetModule<TaskManager>();
    MakeIdle(std::make_integer_sequence<int, 15>());
    Measure(state, [] { GameFrameworkEntry::UpdateSlice(0.02f, 0.02f, 0.01f); });
    // The modules are held by the framework and not by this function, so they are shut down here
    // before it is called again.
    GameFrameworkEntry::Shutdown();
}

} // namespace

BENCHMARK(EventsToTenHandlers)->Unit(benchmark::kMillisecond);
BENCHMARK(AddingAndRunningDelayedTasks)->Unit(benchmark::kMicrosecond);
BENCHMARK(CountingDownDelayedTasks)->Unit(benchmark::kMicrosecond);
BENCHMARK(PooledReferences);
BENCHMARK(ModulesWithNothingToDo);
