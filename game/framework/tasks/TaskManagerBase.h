#pragma once

#include "engine/core/Enums.h"

#include <map>

// What an event counts while a level is played.
ENUM(TaskTarget, None = 0, DestroyBalls, GenerateCannons, FirstPass, GenerateBombs, LevelPass, RemainSteps, GetStars,
     FallBalls, CollectCandies, MatchTiles, CollectClover, CollectLadybug, PkItem, CollectPinataBat)

// How much of each was collected in the level being played.
class TaskTargetCollection {
public:
    void AddTargetCollectNum(TaskTarget target, int num) { targetCollectDic[target] += num; }
    int GetTargetCollectNum(TaskTarget target) const;
    void ClearTargetCollectNum(TaskTarget target) { targetCollectDic.erase(target); }
    void Clear() { targetCollectDic.clear(); }

private:
    std::map<TaskTarget, int> targetCollectDic;
};

// The logic of one timed event, alive for the whole run.
class TaskManagerBase {
public:
    virtual ~TaskManagerBase() = default;
    virtual bool IsOpen() const { return true; } // asked once, at start-up
    virtual void OnInit() = 0;
    virtual void OnReset() = 0;
    virtual void ConfirmTargetCollection(const TaskTargetCollection& collection) = 0; // a level was won
    virtual TaskTarget GetTaskTarget() const = 0;
    virtual void Update(float elapseSeconds, float realElapseSeconds) {}
};

// An event that has one reward task at a time, and counts what that asks for.
template <class Task> class RewardTaskManager : public TaskManagerBase {
public:
    Task* CurrentTask() const { return currentTask; }
    TaskTarget GetTaskTarget() const override { return currentTask ? currentTask->Target() : TaskTarget::None; }

protected:
    Task* currentTask = nullptr;
};
