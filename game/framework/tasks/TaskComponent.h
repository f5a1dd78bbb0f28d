#pragma once

#include "engine/core/Registry.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/tasks/DelayTriggerTaskManager.h"
#include "game/framework/tasks/SerializeTaskQueue.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// The module behind the task component: delayed tasks, the queue of named actions, and the events' managers.
class TaskManager : public GameFrameworkModule {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override {}

    void AddTaskManager(TaskManagerBase& manager);
    void RemoveTaskManager(TaskManagerBase& manager) { std::erase(taskManagerList, &manager); }
    void ClearTaskManager() { taskManagerList.clear(); }
    void OnInit();
    void OnReset();
    void ConfirmTargetCollection();
    std::vector<TaskTarget> GetAllTaskTargets() const; // each once
    void ApplicationQuit();                            // runs whatever the queue holds

    TaskTargetCollection targetCollection;
    DelayTriggerTaskManager delayTriggerTaskManager;
    SerializeTaskQueue serializeTaskQueue;

private:
    // One that fails keeps none of the others from its turn.
    template <class Visit> void ForEachManager(Visit visit)
    {
        for (TaskManagerBase* manager : std::vector(taskManagerList))
            Guarded("TaskManager", [&] { visit(*manager); });
    }

    static constexpr int ExecutionByFrameInterval = 30;
    static constexpr double ExecutionByFrameBudgetMs = 3;

    std::vector<TaskManagerBase*> taskManagerList;
    int lastExecutionFrame = 0;
};

// GameManager::Task(): work that comes later, and the managers of the timed events with what they count.
class TaskComponent : public GameFrameworkComponent {
public:
    static inline Registry<Maker<TaskManagerBase>> Managers; // of the features, each in its own .cpp

    void OnInit(); // makes them, once
    void OnReset() { taskManager->OnReset(); }
    void AddTask(TaskManagerBase& manager);
    template <class Manager> Manager* GetTaskManager() const
    {
        for (const std::unique_ptr<TaskManagerBase>& manager : managers)
            if (auto* found = dynamic_cast<Manager*>(manager.get()))
                return found;
        return nullptr;
    }

    // --- Later
    int AddDelayTriggerTask(float waitTime, Action endAction, bool clearTrigger = false)
    {
        return taskManager->delayTriggerTaskManager.AddDelayTriggerTask(waitTime, std::move(endAction), clearTrigger);
    }
    bool RemoveDelayTriggerTask(int serialId)
    {
        return taskManager->delayTriggerTaskManager.RemoveDelayTriggerTask(serialId);
    }
    void ClearAllDelayTriggerTasks() { taskManager->delayTriggerTaskManager.ClearAllDelayTriggerTasks(); }
    void AddExecutionByFrame(const std::string& taskName, Action callBack)
    {
        taskManager->serializeTaskQueue.Add(taskName, std::move(callBack));
    }
    void FinishExecutionByFrame() { taskManager->ApplicationQuit(); } // all of it, now
    void ClearExecutionByFrameQueue() { taskManager->serializeTaskQueue.Clear(); }
    void DelayWaitForEndOfFrameEvent(Action action1, Action action2); // at the end of this frame and of the next
    void DelayWaitForAction(std::vector<Action> actions, Action finishAction); // one a frame

    // --- Counted in a level
    int GetTargetCollectNum(TaskTarget target) const
    {
        return taskManager->targetCollection.GetTargetCollectNum(target);
    }
    void AddTargetCollection(TaskTarget target, int collectNum)
    {
        taskManager->targetCollection.AddTargetCollectNum(target, collectNum);
    }
    void ClearTargetCollectNum(TaskTarget target) { taskManager->targetCollection.ClearTargetCollectNum(target); }
    void ClearTargetCollection() { taskManager->targetCollection.Clear(); }
    void ConfirmTargetCollection() { taskManager->ConfirmTargetCollection(); }
    std::vector<TaskTarget> GetAllTaskTargets() const { return taskManager->GetAllTaskTargets(); }

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;

private:
    void OnPause(bool isPaused);
    void OnQuit() { taskManager->ApplicationQuit(); }

    TaskManager* taskManager = nullptr;
    std::vector<std::unique_ptr<TaskManagerBase>> managers;
    bool isInit = false;

    FIELDS(TaskComponent, GameFrameworkComponent)
};
