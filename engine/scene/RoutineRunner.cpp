/*
 * Steps coroutines from frame to frame. Start wraps a routine in a Run and steps it at once; when
 * something inside it waits, Suspend notes in the current Run what it waits for and which
 * coroutine goes on. Resume later asks the Runs that wait for one moment of the frame and steps
 * those whose waiting is over. Stopped or finished Runs stay in the list, marked isOver, until
 * Resume sweeps them out.
 */
#include "engine/scene/RoutineRunner.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <stdexcept>

unsigned RoutineRunner::Start(Routine routine, Component& owner)
{
    auto run = std::make_unique<Run>(Run{++lastId, owner, std::move(routine), {}, {}, {}});
    // A routine is created suspended before its first line, so the first resume enters its body.
    run->resumeAt = run->routine.handle;
    Run& started = *runs.emplace_back(std::move(run));
    Step(started);
    // Still there to read even if that step ended the routine, as only Resume takes entries out.
    return started.id;
}

void RoutineRunner::Suspend(Waiting waiting, std::coroutine_handle<> resumeAt)
{
    if (!current)
        throw std::logic_error("a routine waited that was never started");
    current->waiting = std::move(waiting);
    // This may be an inner routine that the root awaits; the next step then goes on there, not at
    // the root.
    current->resumeAt = resumeAt;
}

void RoutineRunner::RethrowFailure()
{
    if (current && current->failure)
        std::rethrow_exception(std::exchange(current->failure, nullptr));
}

void RoutineRunner::Step(Run& run)
{
    // Steps nest when a routine starts another. Putting the former Run back lets the next wait of
    // the outer routine land in its own Run.
    Run* before = std::exchange(current, &run);
    run.isStepping = true;
    run.resumeAt.resume();
    run.isStepping = false;
    current = before;

    if (Routine::Handle root = run.routine.handle; root.done()) {
        run.isOver = true;
        // Comes before Stop, which destroys the promise that holds the exception.
        if (root.promise().exception)
            Report(run, root.promise().exception);
    }
    if (run.isOver)
        Stop(run);
}

void RoutineRunner::Report(const Run& run, std::exception_ptr exception)
{
    try {
        std::rethrow_exception(exception);
    } catch (...) {
        LogException(run.owner ? run.owner->Path() : "a routine whose owner is gone");
    }
}

// A condition that throws is over, too: the routine learns of it where it waits.
bool RoutineRunner::HasWaited(Run& run)
{
    const Waiting& waiting = run.waiting;
    const Clock& clock = Clock::Get();
    if (clock.FrameCount() < waiting.untilFrame || clock.Time() < waiting.untilTime ||
        clock.RealTime() < waiting.untilRealTime)
        return false;
    if (!waiting.condition)
        return true;
    run.isStepping = true; // the condition may stop its own routine
    bool isMet = true;
    try {
        isMet = waiting.condition();
    } catch (...) {
        // isMet stays true, so the routine is stepped and can pick the failure up through
        // RethrowFailure.
        run.failure = std::current_exception();
    }
    run.isStepping = false;
    return isMet;
}

void RoutineRunner::Resume(Waiting::Moment moment, const SceneObject* onlyBelow)
{
    for (size_t i = 0, count = runs.size(); i < count; ++i) { // those started meanwhile had their step
        Run& run = *runs[i];
        if (run.isOver || run.isStepping || run.waiting.moment != moment)
            continue;
        if (onlyBelow && run.owner && !run.owner->IsBelow(*onlyBelow))
            continue;
        bool hasWaited = HasWaited(run);
        if (run.isOver)
            Stop(run);
        else if (hasWaited)
            Step(run);
    }
    std::erase_if(runs, [](const std::unique_ptr<Run>& run) { return run->isOver && !run->isStepping; });
}

// What waits is destroyed here and now; what is running, as soon as it waits next.
void RoutineRunner::Stop(Run& run)
{
    run.isOver = true;
    // Moved out first, so that a destructor in the routine that stops this Run again finds it
    // empty.
    if (!run.isStepping)
        Routine ended = std::move(run.routine);
}

void RoutineRunner::Stop(unsigned id)
{
    for (const std::unique_ptr<Run>& run : runs)
        if (run->id == id)
            return Stop(*run);
}

void RoutineRunner::StopAll(const Component& owner)
{
    for (size_t i = 0; i < runs.size(); ++i) // ending one may start others
        if (runs[i]->owner.Handle() == owner.Handle())
            Stop(*runs[i]);
}

bool RoutineRunner::IsRunning(unsigned id) const
{
    return std::any_of(runs.begin(), runs.end(), [id](const auto& run) { return run->id == id && !run->isOver; });
}
