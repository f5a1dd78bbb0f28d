/*
 * Runs actions once their time is up and keeps the tasks that hold them in a list of pooled
 * objects. A task is always taken out of its slot before its action runs, and the slot stays as a
 * null gap until no walk is under way. Actions may therefore add tasks, remove them or clear them
 * all during Update without moving the entries that it still has to visit.
 */
#include "game/framework/DelayTriggerTaskManager.h"

#include "game/framework/Log.h"

#include <algorithm>

DelayTriggerTask* DelayTriggerTask::Create(std::string name, float waitTime, Action endAction, bool clearTrigger)
{
    // The first task gets 1, so 0 is not the id of a task.
    static int serial = 0;
    auto* task = ReferencePool::Acquire<DelayTriggerTask>();
    task->Initialize(++serial, "DelayTriggerTask", DefaultPriority, {});
    task->waitTime = waitTime;
    task->endAction = std::move(endAction);
    task->clearTrigger = clearTrigger;
    task->name = std::move(name);
    return task;
}

// Puts back the values of a new task, so that a reused one carries nothing over. Dropping
// endAction also lets go of whatever it captured.
void DelayTriggerTask::Clear()
{
    TaskBase::Clear();
    waitTime = 0;
    endAction = nullptr;
    clearTrigger = false;
    name.clear();
}

DelayTriggerTaskManager::~DelayTriggerTaskManager()
{
    // Tasks that are still waiting go back to the pool without their actions being run.
    for (DelayTriggerTask* task : tasks)
        if (task)
            ReferencePool::Release(task);
}

int DelayTriggerTaskManager::AddDelayTriggerTask(float waitTime, Action endAction, bool clearTrigger, std::string name)
{
    tasks.push_back(DelayTriggerTask::Create(std::move(name), waitTime, std::move(endAction), clearTrigger));
    return tasks.back()->SerialId();
}

bool DelayTriggerTaskManager::RemoveDelayTriggerTask(int serialId)
{
    for (DelayTriggerTask*& task : tasks)
        if (task && task->SerialId() == serialId) {
            ReferencePool::Release(std::exchange(task, nullptr));
            // During a walk the gap must stay, as erasing it would shift the later tasks and the
            // walk would pass over one.
            if (!isWalking)
                std::erase(tasks, nullptr);
            return true;
        }
    return false;
}

// Ends a task that the caller has already taken out of the list. An exception of the standard kind
// is logged, so one failing action does not keep the others from running, and the task goes back
// to the pool either way.
void DelayTriggerTaskManager::Run(DelayTriggerTask& task, const char* place)
{
    try {
        if (task.endAction)
            task.endAction();
    } catch (const std::exception& error) {
        Log::Error(place + std::string(error.what()));
    }
    ReferencePool::Release(&task);
}

void DelayTriggerTaskManager::ClearAllDelayTriggerTasks()
{
    // The count is taken first, so tasks that the actions add here are kept.
    for (size_t i = 0, count = tasks.size(); i < count; ++i)
        if (DelayTriggerTask* task = std::exchange(tasks[i], nullptr)) {
            // Without its action the task still passes through Run, which then only releases it.
            if (!task->clearTrigger)
                task->endAction = nullptr;
            Run(*task, "ClearAllDelayTriggerTasks:");
        }
    if (!isWalking)
        std::erase(tasks, nullptr);
}

void DelayTriggerTaskManager::Update(float elapseSeconds)
{
    isWalking = true;
    // Goes by index, as an action that adds a task can make the vector move its storage.
    for (size_t i = 0, count = tasks.size(); i < count; ++i) {
        // A wait of 1 second with steps of 0.4 goes to 0.6, 0.2 and then below zero, so the action
        // runs on the third walk. A wait of 0 runs on the next walk.
        if (!tasks[i] || (tasks[i]->waitTime -= elapseSeconds) > 0)
            continue;
        Run(*std::exchange(tasks[i], nullptr), "DelayTriggerTask Error.");
    }
    isWalking = false;
    std::erase(tasks, nullptr);
}
