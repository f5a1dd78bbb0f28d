#include "game/framework/tasks/ConditionTriggerTask.h"

#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

// The check has to be given, as Update calls it without a test; the other three actions may be
// empty.
ConditionTriggerTask* ConditionTriggerTask::Create(Action startAction, Check checkCompleteAction, Action completeAction,
                                                   Action failAction, float timeOut)
{
    static PerGame<int> serial;
    auto* task = ReferencePool::Acquire<ConditionTriggerTask>();
    task->Initialize(++*serial, "ConditionTriggerTask", DefaultPriority, {});
    task->startAction = std::move(startAction);
    task->checkCompleteAction = std::move(checkCompleteAction);
    task->completeAction = std::move(completeAction);
    task->failAction = std::move(failAction);
    task->timeOut = timeOut;
    return task;
}

void ConditionTriggerTask::Clear()
{
    TaskBase::Clear();
    status = ConditionTriggerTaskStatus::Todo;
    // Emptied so that a pooled task does not hold on to what its actions captured.
    startAction = nullptr;
    checkCompleteAction = nullptr;
    completeAction = nullptr;
    failAction = nullptr;
    timeOut = 0;
}

StartTaskStatus ConditionTriggerTaskAgent::Start(ConditionTriggerTask& newTask)
{
    task = &newTask;
    task->status = ConditionTriggerTaskStatus::Doing;
    waitTime = 0;
    const Action start = std::move(task->startAction); // out of the task, which it may remove
    try {
        if (start)
            start();
    } catch (...) {
        // A start that throws is only logged; the task still goes on to wait for its check.
        Log::Error("StartTaskStatus:" + ExceptionText());
    }
    return StartTaskStatus::CanResume;
}

void ConditionTriggerTaskAgent::Update(float, float realElapseSeconds)
{
    if (task->status != ConditionTriggerTaskStatus::Doing)
        return;
    // Asked before the time is counted, so success wins on the last update. With timeOut 1 and
    // steps of 0.5 the task fails on the third update, at 1.5; with 0 it waits without limit.
    if (task->checkCompleteAction())
        End(ConditionTriggerTaskStatus::Done, task->completeAction);
    else if (task->timeOut > 0 && (waitTime += realElapseSeconds) > task->timeOut)
        End(ConditionTriggerTaskStatus::Error, task->failAction);
}

void ConditionTriggerTaskAgent::End(ConditionTriggerTaskStatus status, Action& ending)
{
    // Marked before the action runs, since the task may be gone afterwards.
    task->status = status;
    task->SetDone(true);
    if (Action action = std::move(ending)) // out of the task, which it may remove
        action();
}

void ConditionTriggerTaskAgent::Reset()
{
    // Update uses the task without a test, so it may only run between Start and this.
    task = nullptr;
    waitTime = 0;
}
