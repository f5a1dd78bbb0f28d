/*
 * Moves each task from the waiting list to an agent and finally to the reference pool. Update
 * first frees or advances the working agents, then starts waiting tasks while agents are free. An
 * agent is in either the free or the working list, and a task is either waiting or held by a
 * working agent. Agents and reference releases can run code that calls back into the pool, so the
 * loops go by index and check the lists again after such calls.
 */
#pragma once

#include "game/framework/tasks/TaskBase.h"

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

// Works on one task at a time.
template <class T> class ITaskAgent {
public:
    virtual ~ITaskAgent() = default;
    virtual T* Task() const = 0;
    virtual void Initialize() = 0;
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void Shutdown() = 0;
    virtual StartTaskStatus Start(T& task) = 0;
    virtual void Reset() = 0;
};

// Hands waiting tasks, the highest priority first, to a fixed number of agents. Tasks go back to the reference pool
// when they are done or removed.
template <class T> class TaskPool {
public:
    using Agent = ITaskAgent<T>;

    ~TaskPool() { Shutdown(); }

    bool Paused() const { return isPaused; }
    // Pausing stops Update only; tasks can still be added, found and removed.
    void SetPaused(bool paused) { isPaused = paused; }
    int FreeAgentCount() const { return static_cast<int>(freeAgents.size()); }
    int WorkingAgentCount() const { return static_cast<int>(workingAgents.size()); }
    int TotalAgentCount() const { return FreeAgentCount() + WorkingAgentCount(); }
    int WaitingTaskCount() const { return static_cast<int>(waitingTasks.size()); }

    void AddAgent(std::unique_ptr<Agent> agent)
    {
        if (!agent)
            throw std::invalid_argument("Task agent is invalid.");
        // Runs before the agent enters a list, so one whose Initialize throws is never handed a
        // task.
        agent->Initialize();
        freeAgents.push_back(agent.get());
        agents.push_back(std::move(agent));
    }

    void AddTask(T* task)
    {
        // Searches from the back for the last task of at least the same priority and inserts
        // behind it, so equals keep their order of arrival. Adding a 3 to 5, 3, 3, 1 puts it just
        // before the 1; if none ranks as high, it goes to the front.
        auto after = std::find_if(waitingTasks.rbegin(), waitingTasks.rend(),
                                  [task](const T* waiting) { return waiting->Priority() >= task->Priority(); });
        waitingTasks.insert(after.base(), task);
    }

    // Somebody wants it sooner: it moves up among those that wait.
    void Hurry(T& task, int priority)
    {
        // The priority is only ever raised here. A task already being worked on just takes the new
        // number, while a waiting one is queued again, behind those of its new priority.
        if (priority <= task.Priority())
            return;
        task.SetPriority(priority);
        if (std::erase(waitingTasks, &task))
            AddTask(&task);
    }
    T* Find(int serialId) const // null when it is over
    {
        for (const Agent* agent : workingAgents)
            if (agent->Task()->SerialId() == serialId)
                return agent->Task();
        for (T* task : waitingTasks)
            if (task->SerialId() == serialId)
                return task;
        return nullptr;
    }
    bool RemoveTask(int serialId)
    {
        return RemoveIf([serialId](const T& task) { return task.SerialId() == serialId; }) > 0;
    }
    int RemoveTasks(std::string_view tag)
    {
        return RemoveIf([tag](const T& task) { return task.Tag() == tag; });
    }
    int RemoveAllTasks()
    {
        return RemoveIf([](const T&) { return true; });
    }

    TaskInfo GetTaskInfo(int serialId) const
    {
        // Gathers the infos of all tasks, descriptions included, for this one lookup; Find is
        // cheaper where the task itself will do.
        for (const TaskInfo& info : GetAllTaskInfos())
            if (info.SerialId() == serialId)
                return info;
        return {};
    }
    std::vector<TaskInfo> GetTaskInfos(std::string_view tag) const
    {
        std::vector<TaskInfo> infos = GetAllTaskInfos();
        std::erase_if(infos, [tag](const TaskInfo& info) { return info.Tag() != tag; });
        return infos;
    }
    std::vector<TaskInfo> GetAllTaskInfos() const // those being worked on first
    {
        std::vector<TaskInfo> infos;
        for (const Agent* agent : workingAgents)
            infos.emplace_back(*agent->Task(), agent->Task()->Done() ? TaskStatus::Done : TaskStatus::Doing);
        for (const T* task : waitingTasks)
            infos.emplace_back(*task, TaskStatus::Todo);
        return infos;
    }

    // What runs meanwhile may add and remove tasks, its own included.
    void Update(float elapseSeconds, float realElapseSeconds)
    {
        if (isPaused)
            return;
        for (size_t i = 0; i < workingAgents.size();) {
            Agent* agent = workingAgents[i];
            // A task marked done during its agent's update is freed here in the next update, and
            // until then is listed as Done.
            if (agent->Task()->Done())
                Free(i);
            else
                agent->Update(elapseSeconds, realElapseSeconds);
            // Steps on only if the same agent is still in this place. When A of A, B, C is freed,
            // B moves to index 0 and must have its turn there.
            if (i < workingAgents.size() && workingAgents[i] == agent)
                ++i;
        }
        for (size_t i = 0; i < waitingTasks.size() && !freeAgents.empty();)
            if (StartTask(i) == StartTaskStatus::HasToWait)
                ++i;
    }

    void Shutdown()
    {
        // Must come first: it brings the working agents back to the free list, so the loop below
        // reaches them too. A second call, as from the destructor, finds the lists empty.
        RemoveAllTasks();
        for (Agent* agent : freeAgents)
            agent->Shutdown();
        freeAgents.clear();
        agents.clear();
    }

private:
    void Free(size_t index)
    {
        Agent* agent = workingAgents[index];
        // Read before Reset, which may make the agent forget its task, and released last, so that
        // Reset can still use it.
        T* task = agent->Task();
        workingAgents.erase(workingAgents.begin() + static_cast<long>(index));
        agent->Reset();
        freeAgents.push_back(agent);
        ReferencePool::Release(task);
    }

    StartTaskStatus StartTask(size_t index)
    {
        T* task = waitingTasks[index];
        // Both lists are brought up to date before Start, so code run by it that removes this task
        // finds it with its agent. The index must be in range and an agent must be free.
        waitingTasks.erase(waitingTasks.begin() + static_cast<long>(index));
        Agent* agent = freeAgents.back();
        freeAgents.pop_back();
        workingAgents.push_back(agent);
        StartTaskStatus status = agent->Start(*task);
        // If the agent is no longer in the working list, Free has already reset it and released
        // the task, so neither may be touched again. CanResume is returned because the task is not
        // waiting, and the caller must not step over the next one.
        if (status == StartTaskStatus::CanResume || !std::erase(workingAgents, agent)) // it may have been removed
            return StartTaskStatus::CanResume;
        agent->Reset();
        freeAgents.push_back(agent);
        // Goes back to its old place, so waiting costs it no rank. Start may have shortened the
        // list: with index 3 and two tasks left, it goes to the end.
        if (status == StartTaskStatus::HasToWait)
            waitingTasks.insert(waitingTasks.begin() + static_cast<long>(std::min(index, waitingTasks.size())), task);
        else
            ReferencePool::Release(task);
        return status;
    }

    template <class Predicate> int RemoveIf(Predicate matches)
    {
        const int before = WaitingTaskCount() + WorkingAgentCount();
        for (size_t i = 0; i < waitingTasks.size();)
            if (T* task = waitingTasks[i]; matches(*task)) {
                waitingTasks.erase(waitingTasks.begin() + static_cast<long>(i));
                ReferencePool::Release(task);
            } else {
                ++i;
            }
        for (size_t i = 0; i < workingAgents.size();)
            if (matches(*workingAgents[i]->Task()))
                Free(i);
            else
                ++i;
        // With 3 waiting and 2 working, and one match in each list, this gives 5 - 2 - 1 = 2
        // removed.
        return before - WaitingTaskCount() - WorkingAgentCount();
    }

    // Owns the agents; the two lists below only point to them.
    std::vector<std::unique_ptr<Agent>> agents;
    std::vector<Agent*> freeAgents; // the last freed works first
    std::vector<Agent*> workingAgents;
    // Sorted by priority, the highest first, which AddTask relies on to find a place.
    std::vector<T*> waitingTasks;
    bool isPaused = false;
};
