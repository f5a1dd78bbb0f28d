/*
 * Holds what the pool needs to know of a task, and a snapshot of it for callers. The pool finds
 * tasks by serial id or tag, orders them by priority, and frees an agent once its task is marked
 * done. TaskInfo takes its facts when it is made, so later changes to the task's priority or state
 * do not show in it.
 */
#pragma once

#include "engine/core/Value.h"
#include "game/framework/pools/ReferencePool.h"

#include <stdexcept>
#include <string>

// A piece of work that a pool hands to an agent.
class TaskBase : public IReference {
public:
    static constexpr int DefaultPriority = 0;

    // Sets every field of this class, so an object that is used again carries nothing over from
    // its last task. Clear goes through here too.
    void Initialize(int newSerialId, std::string_view newTag, int newPriority, Value newUserData)
    {
        serialId = newSerialId;
        tag = newTag;
        priority = newPriority;
        userData = std::move(newUserData);
        done = false;
    }
    int SerialId() const { return serialId; }
    const std::string& Tag() const { return tag; }
    int Priority() const { return priority; } // the greatest goes first
    void SetPriority(int newPriority) { priority = newPriority; }
    const Value& UserData() const { return userData; }
    bool Done() const { return done; }
    void SetDone(bool isDone) { done = isDone; }
    virtual std::string Description() const { return {}; }
    void Clear() override { Initialize(0, {}, 0, {}); }

private:
    int serialId = 0;
    std::string tag;
    int priority = 0;
    Value userData;
    bool done = false;
};

enum class TaskStatus { Todo, Doing, Done };
// Tells the pool what to do after a start: CanResume leaves the task with its agent, HasToWait
// puts it back among the waiting, and the other two release it.
enum class StartTaskStatus { Done, CanResume, HasToWait, UnknownError };

// How a task stood when it was asked for. One that was not found has no facts to read.
class TaskInfo {
public:
    TaskInfo() = default;
    TaskInfo(const TaskBase& task, TaskStatus status)
        : isValid(true), serialId(task.SerialId()), tag(task.Tag()), priority(task.Priority()),
          userData(task.UserData()), status(status), description(task.Description())
    {
    }

    bool IsValid() const { return isValid; }
    // This and the getters below throw on an info made by default, so ask IsValid first. Those
    // that return references point into this object and last no longer than it does.
    int SerialId() const { return Checked(serialId); }
    const std::string& Tag() const { return Checked(tag); }
    int Priority() const { return Checked(priority); }
    const Value& UserData() const { return Checked(userData); }
    TaskStatus Status() const { return Checked(status); }
    const std::string& Description() const { return Checked(description); }

private:
    template <class T> const T& Checked(const T& fact) const
    {
        if (!isValid)
            throw std::logic_error("Data is invalid.");
        return fact;
    }

    bool isValid = false;
    int serialId = 0;
    std::string tag;
    int priority = 0;
    Value userData;
    TaskStatus status = TaskStatus::Todo;
    std::string description;
};
