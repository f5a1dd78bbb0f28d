#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/OrderDictionary.h"

#include <limits>
#include <string>

// Named actions that run one after another, a few milliseconds at a time. Asking for a name again before its turn only
// replaces the action, so that a model saved ten times is written once.
class SerializeTaskQueue {
public:
    static constexpr const char* SaveAllTaskName = "SaveAll";
    static constexpr int NoLimit = std::numeric_limits<int>::max();

    int Count() const { return tasks.Count(); }
    void Add(const std::string& taskName, Action taskAction) { tasks[taskName] = std::move(taskAction); }
    void Clear() { tasks.Clear(); }
    void MoveToTail(const std::string& taskName);
    void ExecuteNext();
    void Drain(double deadline, int maxSteps); // a real time of the clock; 0: none. The first step always runs

private:
    OrderDictionary<std::string, Action> tasks;
};
