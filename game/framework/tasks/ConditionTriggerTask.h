#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/tasks/TaskPool.h"

#include <functional>

enum class ConditionTriggerTaskStatus { Todo, Doing, Done, Error };

// Something that is started, and is over when a test says so or when a time has passed.
class ConditionTriggerTask : public TaskBase {
public:
    using Check = std::function<bool()>;

    static ConditionTriggerTask* Create(Action startAction, Check checkCompleteAction, Action completeAction = nullptr,
                                        Action failAction = nullptr, float timeOut = 0);
    void Clear() override;
    ConditionTriggerTaskStatus Status() const { return status; }

private:
    friend class ConditionTriggerTaskAgent;
    ConditionTriggerTaskStatus status = ConditionTriggerTaskStatus::Todo;
    Action startAction;
    Check checkCompleteAction;
    Action completeAction;
    Action failAction;
    float timeOut = 0; // real seconds; 0: waits for ever
};

// Starts a conditional task and asks its test at every update.
class ConditionTriggerTaskAgent : public ITaskAgent<ConditionTriggerTask> {
public:
    ConditionTriggerTask* Task() const override { return task; }
    float WaitTime() const { return waitTime; }
    void Initialize() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override { Reset(); }
    StartTaskStatus Start(ConditionTriggerTask& newTask) override;
    void Reset() override;

private:
    void End(ConditionTriggerTaskStatus status, Action& ending);
    ConditionTriggerTask* task = nullptr;
    float waitTime = 0;
};
