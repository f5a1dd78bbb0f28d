#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Routine.h"

#include <exception>
#include <memory>
#include <vector>

class Component;
class SceneObject;

// Resumes the routines that no longer have to wait. Each belongs to a component and ends with it at the latest.
class RoutineRunner {
public:
    unsigned Start(Routine routine, Component& owner); // runs its first step; answers its id
    void Stop(unsigned id);
    void StopAll(const Component& owner);
    bool IsRunning(unsigned id) const;
    void Resume(Waiting::Moment moment, const SceneObject* onlyBelow = nullptr);

    // Called by whatever is awaited: the routine being run goes on there once the waiting is over.
    static void Suspend(Waiting waiting, std::coroutine_handle<> resumeAt);
    static void RethrowFailure(); // of the condition that the routine being run has waited for

private:
    struct Run {
        unsigned id;
        Ref<Component> owner;
        Routine routine;
        std::coroutine_handle<> resumeAt;
        Waiting waiting;
        std::exception_ptr failure;
        bool isStepping = false;
        bool isOver = false;
    };

    static bool HasWaited(Run& run);
    static void Step(Run& run);
    static void Stop(Run& run);
    static void Report(const Run& run, std::exception_ptr exception);

    std::vector<std::unique_ptr<Run>> runs;
    unsigned lastId = 0;
    static inline Run* current = nullptr;
};
