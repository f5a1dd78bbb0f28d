#pragma once

#include "game/framework/tasks/ConditionTriggerTask.h"

#include <string>

// The steps of a procedure, one after the other. Each goes on until it is done or its time is over; then the log tells
// how long it took.
class StepTasks {
public:
    using IsDone = ConditionTriggerTask::Check; // none: at once

    void Begin();
    void Add(const std::string& name, Action start, IsDone isDone = nullptr, float timeOut = 0);
    void Update(float elapseSeconds, float realElapseSeconds) { pool.Update(elapseSeconds, realElapseSeconds); }
    bool IsFinished() const { return pool.WorkingAgentCount() == 0 && pool.WaitingTaskCount() == 0; }
    void End() { pool.Shutdown(); }

private:
    TaskPool<ConditionTriggerTask> pool;
};
