/*
 * Owns coroutine handles and lets routines wait. Functions such as Seconds and Until fill in what
 * a Wait is waiting for. On co_await, that goes to RoutineRunner::Suspend together with the
 * handle, and await_resume rethrows a failure inside the waiting routine.
 */
#include "engine/scene/Routine.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"

Routine& Routine::operator=(Routine&& other) noexcept
{
    // The handle held until now goes to other, whose destructor destroys it.
    std::swap(handle, other.handle);
    return *this;
}

Routine::~Routine()
{
    if (handle)
        handle.destroy();
}

bool RunningRoutine::IsRunning() const
{
    return id && Scene::Exists() && Scene::Get().routines.IsRunning(id);
}

void RunningRoutine::Stop()
{
    if (id && Scene::Exists())
        Scene::Get().routines.Stop(id);
}

void Wait::await_suspend(std::coroutine_handle<> handle) const
{
    RoutineRunner::Suspend(waiting, handle);
}

void Wait::await_resume() const
{
    RoutineRunner::RethrowFailure();
}

Wait NextFrame()
{
    Wait wait;
    wait.waiting.untilFrame = Clock::Get().FrameCount() + 1;
    return wait;
}

Wait EndOfFrame()
{
    Wait wait;
    wait.waiting.moment = Waiting::Moment::EndOfFrame;
    return wait;
}

Wait Seconds(float seconds)
{
    Wait wait;
    // Counted from this call, not from the co_await: at 10, half a second ends at 10.5.
    wait.waiting.untilTime = Clock::Get().Time() + seconds;
    return wait;
}

Wait RealSeconds(float seconds)
{
    Wait wait;
    wait.waiting.untilRealTime = Clock::Get().RealTime() + seconds;
    return wait;
}

Wait Until(std::function<bool()> condition)
{
    Wait wait;
    wait.waiting.condition = std::move(condition);
    return wait;
}

void Tween::await_suspend(std::coroutine_handle<> handle) const
{
    // The condition keeps its own copy of the tween and is met once that is no longer alive.
    RoutineRunner::Suspend(Waiting{.condition = [tween = *this] { return !tween.IsAlive(); }}, handle);
}
