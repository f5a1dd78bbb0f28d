#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/TaskBase.h"

#include <string>
#include <vector>

// Something to be done after a time.
class DelayTriggerTask : public TaskBase {
public:
    static DelayTriggerTask* Create(std::string name, float waitTime, Action endAction, bool clearTrigger);
    void Clear() override;

private:
    friend class DelayTriggerTaskManager;
    float waitTime = 0; // seconds of game time
    Action endAction;
    bool clearTrigger = false; // also done when all are cleared
    std::string name;
};

// Counts down the delayed tasks. One that is added while they are walked, also by a task itself, waits for the next
// walk.
class DelayTriggerTaskManager {
public:
    ~DelayTriggerTaskManager();

    int AddDelayTriggerTask(float waitTime, Action endAction, bool clearTrigger = false, std::string name = "");
    bool RemoveDelayTriggerTask(int serialId); // without doing it
    void ClearAllDelayTriggerTasks();
    void Update(float elapseSeconds);
    void OnReset() { ClearAllDelayTriggerTasks(); }

private:
    static void Run(DelayTriggerTask& task, const char* place);

    std::vector<DelayTriggerTask*> tasks; // with gaps while they are walked
    bool isWalking = false;
};
