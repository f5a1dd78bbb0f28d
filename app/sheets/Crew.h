#pragma once

#include "engine/core/Delegate.h"

#include <deque>
#include <functional>
#include <map>
#include <thread>

// Does jobs side by side, each in a process of its own: none sees or harms another, and what it leaves behind are
// files.
class Crew {
public:
    using Done = std::function<void(bool isWell)>; // called in the first process

    void Add(Action job, Done done);
    void AddNext(Action job, Done done);                             // before all others that wait
    void Finish(size_t hands = std::thread::hardware_concurrency()); // what is added meanwhile as well

private:
    struct Task {
        Action job;
        Done done;
    };
    void Begin(Task task);
    void AwaitOne();

    std::deque<Task> waiting;
    std::map<int, Done> working; // by the process
};
