#pragma once

#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

// Resumes the routines that no longer have to wait. Each belongs to a component and ends with it at the latest.
class RoutineRunner {
public:
    unsigned Start(Routine routine, const Object& owner); // runs its first step; answers its id
    void Stop(unsigned id);
    void StopAll(const Object& owner);
    bool IsRunning(unsigned id) const;
    void Resume(Waiting::Moment moment);

    // Called by whatever is awaited: the routine being run goes on there once the waiting is over.
    static void Suspend(Waiting waiting, std::coroutine_handle<> resumeAt);

private:
    struct Run {
        unsigned id;
        ObjectHandle owner;
        Routine routine;
        std::coroutine_handle<> resumeAt;
        Waiting waiting;
        bool isStepping = false;
        bool isStopped = false;
    };

    static bool IsOver(const Waiting& waiting);
    void Step(Run& run);
    static void Stop(Run& run);

    std::vector<std::unique_ptr<Run>> runs;
    unsigned lastId = 0;
    static inline Run* current = nullptr;
};
