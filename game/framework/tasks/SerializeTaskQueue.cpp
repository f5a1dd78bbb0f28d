#include "game/framework/tasks/SerializeTaskQueue.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"

void SerializeTaskQueue::MoveToTail(const std::string& taskName)
{
    Action* found = tasks.Find(taskName);
    if (!found)
        return;
    Action action = std::move(*found);
    tasks.Remove(taskName);
    tasks.Add(taskName, std::move(action));
}

// The name leaves first: an action may well ask for its own name again.
void SerializeTaskQueue::ExecuteNext()
{
    if (Count() == 0)
        return;
    const std::string name = tasks.Keys().front();
    Action action = std::move(*tasks.Find(name));
    tasks.Remove(name);
    AnviloUtility::InvokeSafely(action);
}

void SerializeTaskQueue::Drain(double deadline, int maxSteps)
{
    bool wasMoved = false;
    for (int step = 0; step < maxSteps && Count() > 0; ++step) {
        if (step > 0 && deadline > 0 && Clock::Get().RealTime() >= deadline)
            return;
        if (!wasMoved && Count() > 1 && tasks.Keys().front() == SaveAllTaskName) {
            MoveToTail(SaveAllTaskName); // one flush for all that is written before it
            wasMoved = true;
        }
        ExecuteNext();
    }
}
