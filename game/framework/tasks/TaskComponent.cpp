/*
 * Drives all deferred work from one module update: first the delayed tasks, then now and then the
 * queue of named actions, then the managers of the events. The component makes and owns those
 * managers, while the module only keeps pointers to the open ones. Pausing, quitting and
 * destroying the component each run the queue without a time limit, so that waiting work is not
 * left for a later frame. The component needs WhenCreated before anything else, as that fetches
 * the module.
 */
#include "game/framework/tasks/TaskComponent.h"

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"

MODULE(TaskManager)
COMPONENT(TaskComponent)

namespace {

Routine RunAtEndOfFrames(Action action1, Action action2)
{
    co_await EndOfFrame();
    AnviloUtility::InvokeSafely(action1);
    co_await EndOfFrame();
    AnviloUtility::InvokeSafely(action2);
}

// The actions are taken by value because the routine goes on after its caller has returned. Three
// actions begun in frame 10 run in frames 10, 11 and 12, and the finish in frame 14, since one
// more frame is waited for after the last.
Routine RunOneAFrame(std::vector<Action> actions, Action finishAction)
{
    for (const Action& action : actions) {
        AnviloUtility::InvokeSafely(action);
        co_await NextFrame();
    }
    co_await NextFrame();
    AnviloUtility::InvokeSafely(finishAction);
}

} // namespace

void TaskManager::Update(float elapseSeconds, float realElapseSeconds)
{
    delayTriggerTaskManager.Update(elapseSeconds);
    int frame = Clock::Get().FrameCount();
    if (frame - lastExecutionFrame >= ExecutionByFrameInterval) { // this module may miss any one frame
        lastExecutionFrame = frame;
        // The deadline is in seconds, so 3 ms become 0.003. It is looked at between actions only,
        // so a single long action can overrun it; what is left waits for the next turn, at least
        // 30 frames later.
        serializeTaskQueue.Drain(Clock::Get().RealTime() + ExecutionByFrameBudgetMs / 1000,
                                 SerializeTaskQueue::NoLimit);
    }
    // Walked by index with the size read anew, because an update may add a manager and so move the
    // list's storage.
    for (size_t i = 0; i < taskManagerList.size(); ++i)
        Guarded("TaskManager", [&] { taskManagerList[i]->Update(elapseSeconds, realElapseSeconds); });
}

void TaskManager::AddTaskManager(TaskManagerBase& manager)
{
    // A manager added twice would be updated twice a frame, so the second time is ignored.
    if (std::find(taskManagerList.begin(), taskManagerList.end(), &manager) == taskManagerList.end())
        taskManagerList.push_back(&manager);
}

void TaskManager::OnInit()
{
    ForEachManager([](TaskManagerBase& manager) { manager.OnInit(); });
}

void TaskManager::OnReset()
{
    ForEachManager([](TaskManagerBase& manager) { manager.OnReset(); });
    // Comes after the managers' reset, so delayed actions marked to run on clearing find the
    // managers already reset.
    delayTriggerTaskManager.ClearAllDelayTriggerTasks();
}

void TaskManager::ConfirmTargetCollection()
{
    ForEachManager([this](TaskManagerBase& manager) { manager.ConfirmTargetCollection(targetCollection); });
    // Cleared only after each manager has seen the same totals; one that throws does not prevent
    // this.
    targetCollection.Clear();
}

std::vector<TaskTarget> TaskManager::GetAllTaskTargets() const
{
    std::vector<TaskTarget> targets;
    for (const TaskManagerBase* manager : taskManagerList)
        if (TaskTarget target = manager->GetTaskTarget();
            target != TaskTarget::None && std::find(targets.begin(), targets.end(), target) == targets.end())
            targets.push_back(target);
    return targets;
}

void TaskManager::ApplicationQuit()
{
    constexpr int QueuedMeanwhile = 16;
    // A deadline of 0 means no time limit, so the steps are bounded instead: with 5 queued, at
    // most 21 run. An action that keeps queueing itself therefore cannot hold up the quit for
    // ever.
    serializeTaskQueue.Drain(0, serializeTaskQueue.Count() + QueuedMeanwhile);
}

void TaskComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    taskManager = &GameFrameworkEntry::GetModule<TaskManager>();
    if (Device::Exists()) {
        Device::Get().Paused.Add({this, &TaskComponent::OnPause});
        Device::Get().Quitting.Add({this, &TaskComponent::OnQuit});
    }
}

void TaskComponent::WhenDestroyed()
{
    // The queue runs first, while the managers are still registered and alive for its actions.
    taskManager->ApplicationQuit();
    taskManager->ClearTaskManager(); // they go with this component
    GameFrameworkComponent::WhenDestroyed();
}

void TaskComponent::OnPause(bool isPaused)
{
    if (isPaused) // there may be no coming back
        taskManager->ApplicationQuit();
}

void TaskComponent::OnInit()
{
    if (std::exchange(isInit, true))
        return;
    for (const auto& [order, name, make] : Managers)
        managers.push_back(make());
    for (const std::unique_ptr<TaskManagerBase>& manager : managers)
        AddTask(*manager);
    taskManager->OnInit();
}

void TaskComponent::AddTask(TaskManagerBase& manager)
{
    // A closed manager stays in the component's list, so GetTaskManager still finds it, but it
    // gets no OnInit, OnReset or Update.
    if (manager.IsOpen())
        taskManager->AddTaskManager(manager);
}

void TaskComponent::DelayWaitForEndOfFrameEvent(Action action1, Action action2)
{
    Start(RunAtEndOfFrames(std::move(action1), std::move(action2)));
}

void TaskComponent::DelayWaitForAction(std::vector<Action> actions, Action finishAction)
{
    Start(RunOneAFrame(std::move(actions), std::move(finishAction)));
}
