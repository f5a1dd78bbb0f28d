#include "engine/scene/RoutineRunner.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <stdexcept>

unsigned RoutineRunner::Start(Routine routine, const Object& owner)
{
    auto run = std::make_unique<Run>(Run{++lastId, owner.Handle(), std::move(routine), {}, {}});
    run->resumeAt = run->routine.handle;
    Run& started = *runs.emplace_back(std::move(run));
    unsigned id = started.id;
    Step(started);
    return id;
}

void RoutineRunner::Suspend(Waiting waiting, std::coroutine_handle<> resumeAt)
{
    if (!current)
        throw std::logic_error("a routine waited that was never started");
    current->waiting = std::move(waiting);
    current->resumeAt = resumeAt;
}

void RoutineRunner::Step(Run& run)
{
    Run* before = std::exchange(current, &run);
    run.isStepping = true;
    run.waiting = {};
    run.resumeAt.resume();
    run.isStepping = false;
    current = before;

    Routine::Handle root = run.routine.handle;
    if (!root.done())
        return;
    run.isStopped = true;
    if (root.promise().exception)
        Guarded("routine", [&] { std::rethrow_exception(root.promise().exception); });
}

bool RoutineRunner::IsOver(const Waiting& waiting)
{
    const Clock& clock = Clock::Get();
    return clock.FrameCount() >= waiting.untilFrame && clock.Time() >= waiting.untilTime &&
           clock.RealTime() >= waiting.untilRealTime && (!waiting.condition || waiting.condition());
}

void RoutineRunner::Resume(Waiting::Moment moment)
{
    if (runs.empty())
        return;
    for (size_t i = 0, count = runs.size(); i < count; ++i) { // those started meanwhile had their step
        Run& run = *runs[i];
        if (run.isStopped || run.isStepping || run.waiting.moment != moment)
            continue;
        bool isOver = false;
        if (!Object::Living(run.owner) || !Guarded("routine's condition", [&] { isOver = IsOver(run.waiting); }))
            run.isStopped = true;
        else if (isOver)
            Step(run);
    }
    std::erase_if(runs, [](const std::unique_ptr<Run>& run) { return run->isStopped && !run->isStepping; });
}

// What waits is destroyed here and now; what is running, as soon as it waits next.
void RoutineRunner::Stop(Run& run)
{
    run.isStopped = true;
    if (!run.isStepping)
        Routine ended = std::move(run.routine);
}

void RoutineRunner::Stop(unsigned id)
{
    for (size_t i = 0; i < runs.size(); ++i)
        if (runs[i]->id == id)
            return Stop(*runs[i]);
}

void RoutineRunner::StopAll(const Object& owner)
{
    for (size_t i = 0; i < runs.size(); ++i)
        if (runs[i]->owner == owner.Handle())
            Stop(*runs[i]);
}

bool RoutineRunner::IsRunning(unsigned id) const
{
    for (const std::unique_ptr<Run>& run : runs)
        if (run->id == id)
            return !run->isStopped;
    return false;
}
