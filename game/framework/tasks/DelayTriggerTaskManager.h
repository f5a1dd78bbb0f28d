#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/PerGame.h"

#include <string_view>
#include <vector>

// Counts down what is to be done after a time. What is added while the tasks are walked, also by one of them, waits for
// the next walk.
class DelayTriggerTaskManager {
public:
    int AddDelayTriggerTask(float waitTime, Action endAction, bool clearTrigger = false);
    bool RemoveDelayTriggerTask(int serialId); // without doing it
    void ClearAllDelayTriggerTasks();
    void Update(float elapseSeconds);

private:
    struct DelayTriggerTask {
        int serialId;
        float waitTime;    // seconds of game time
        bool clearTrigger; // also done when all are cleared
        bool isOver;
        Action endAction;
    };
    void End(size_t index, std::string_view complaint);

    std::vector<DelayTriggerTask> tasks; // by serial id; those that are over go with the next walk
    static inline PerGame<int> lastSerialId;
};
