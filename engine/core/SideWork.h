#pragma once

#include "engine/core/Delegate.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

// What takes too long for a frame, done one after the other on a thread beside the game, which is started for the
// first.
class SideWork {
public:
    SideWork() = default;
    ~SideWork();
    SideWork(const SideWork&) = delete;
    SideWork& operator=(const SideWork&) = delete;

    void Ask(Action work, Action done); // done is called by Update, even when the work has failed
    void Update();
    void WaitUntilIdle();
    static bool IsHere(); // called by such work

private:
    struct Task {
        Action work, done;
    };

    void Work();

    std::mutex mutex;
    std::condition_variable wakes;
    std::condition_variable rests;
    std::deque<Task> asked;
    std::vector<Task> finished;
    bool isWorking = false;
    bool isEnding = false;
    std::thread worker;
};
