#pragma once

#include "engine/core/Object.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

class RoutineRunner;

// Work that spans frames, written from top to bottom. A function that returns Routine may wait:
//
//     co_await NextFrame();            co_await Seconds(0.3f);         co_await RealSeconds(1);
//     co_await EndOfFrame();           co_await Until([=] { … });      co_await icon->MoveTo(slot, 0.4f);
//     co_await AnotherRoutine(…);
//
// Nothing runs before Component::Start. Pass parameters by value; a lambda that is itself a routine captures nothing.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    struct Awaiter;
    Awaiter operator co_await() &&; // runs inside the awaiting routine; an exception arrives there

private:
    friend class RoutineRunner;
    Handle handle;
};

struct Routine::promise_type {
    // At its end a routine goes on with the one that awaited it, or returns to the runner.
    struct Ending {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) const noexcept
        {
            std::coroutine_handle<> next = ended.promise().awaiting;
            return next ? next : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };

    std::coroutine_handle<> awaiting;
    std::exception_ptr exception;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    Ending final_suspend() const noexcept { return {}; }
    void unhandled_exception() { exception = std::current_exception(); }
    void return_void() const {}
};

struct Routine::Awaiter {
    Handle handle;

    bool await_ready() const { return !handle || handle.done(); }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> awaiting) const
    {
        handle.promise().awaiting = awaiting;
        return handle;
    }
    void await_resume() const
    {
        if (handle && handle.promise().exception)
            std::rethrow_exception(handle.promise().exception);
    }
};

inline Routine::Awaiter Routine::operator co_await() &&
{
    return Awaiter{handle};
}

// What a routine waits for. Asked once a frame, at its place in the frame, until it says yes.
struct Waiting {
    enum class Moment { Routines, EndOfFrame } moment = Moment::Routines;
    int untilFrame = 0;
    double untilTime = 0; // scaled seconds
    double untilRealTime = 0;
    std::function<bool()> condition;
};

// Names a routine that was started. It may have ended long ago; stopping it then does nothing.
class RunningRoutine {
public:
    RunningRoutine() = default;
    explicit RunningRoutine(unsigned id) : id(id) {}
    bool IsRunning() const;
    void Stop();

private:
    unsigned id = 0;
};

struct Wait {
    Waiting waiting;

    bool await_ready() const { return waiting.condition && waiting.condition(); }
    void await_suspend(std::coroutine_handle<> handle) const;
    void await_resume() const;
};

Wait NextFrame();
Wait EndOfFrame();
Wait Seconds(float seconds);
Wait RealSeconds(float seconds);
Wait Until(std::function<bool()> condition); // asked at once, then every frame; what it throws arrives in the routine
