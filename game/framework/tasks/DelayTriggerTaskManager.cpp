/*
 * Gives each action a rising serial id, counts it down by the time passed to Update and runs it at
 * most once. Tasks that ran or were removed are only flagged as over, and Update erases them after
 * its walk, so indices hold while actions add or remove tasks.
 */
#include "game/framework/tasks/DelayTriggerTaskManager.h"

#include "game/framework/Log.h"

#include <algorithm>

int DelayTriggerTaskManager::AddDelayTriggerTask(float waitTime, Action endAction, bool clearTrigger)
{
    tasks.push_back({++*lastSerialId, waitTime, clearTrigger, false, std::move(endAction)});
    return lastSerialId;
}

bool DelayTriggerTaskManager::RemoveDelayTriggerTask(int serialId)
{
    // The binary search needs the list sorted by id, which holds because ids only rise, new tasks
    // go to the back and erasing keeps the order.
    auto task = std::ranges::lower_bound(tasks, serialId, {}, &DelayTriggerTask::serialId);
    if (task == tasks.end() || task->serialId != serialId || task->isOver)
        return false;
    task->isOver = true;
    task->endAction = nullptr;
    return true;
}

void DelayTriggerTaskManager::End(size_t index, std::string_view complaint)
{
    // Flagged before the action runs, so an action that removes its own id gets false and one that
    // clears everything is not run again.
    tasks[index].isOver = true;
    const Action action = std::move(tasks[index].endAction); // the list may grow and move meanwhile
    try {
        if (action)
            action();
    } catch (...) {
        Log::Error(std::string(complaint) + ExceptionText());
    }
}

void DelayTriggerTaskManager::ClearAllDelayTriggerTasks()
{
    for (size_t i = 0, count = tasks.size(); i < count; ++i)
        if (tasks[i].clearTrigger && !tasks[i].isOver)
            End(i, "ClearAllDelayTriggerTasks:");
        else
            RemoveDelayTriggerTask(tasks[i].serialId);
}

void DelayTriggerTaskManager::Update(float elapseSeconds)
{
    bool hasEnded = false;
    for (size_t i = 0, count = tasks.size(); i < count; ++i) {
        // A wait of 0.05 with steps of 0.02 leaves 0.03, then 0.01, then less than 0, so the
        // action runs in the third update.
        if (!tasks[i].isOver && (tasks[i].waitTime -= elapseSeconds) <= 0)
            End(i, "DelayTriggerTask Error.");
        hasEnded |= tasks[i].isOver;
    }
    if (hasEnded)
        std::erase_if(tasks, [](const DelayTriggerTask& task) { return task.isOver; });
}
