/*
 * Runs tasks one at a time on a second thread and hands them back to the thread that calls Update.
 * A task goes from asked through Work into finished, and Update then calls its done. The mutex
 * guards both queues and the two flags, but is let go while work or done runs.
 */
#include "engine/core/SideWork.h"

#include "engine/core/Log.h"

#include <utility>

namespace {

thread_local bool isAtWork = false;

} // namespace

bool SideWork::IsHere()
{
    return isAtWork;
}

// Tasks that still wait are dropped without their done; one that is running comes to its end
// first, since the join waits for it.
SideWork::~SideWork()
{
    {
        std::lock_guard lock(mutex);
        isEnding = true;
    }
    wakes.notify_all();
    if (worker.joinable())
        worker.join();
}

void SideWork::Ask(Action work, Action done)
{
    {
        std::lock_guard lock(mutex);
        asked.push_back({std::move(work), std::move(done)});
    }
    if (!worker.joinable())
        worker = std::thread([this] { Work(); });
    wakes.notify_one();
}

void SideWork::Update()
{
    std::vector<Task> ready;
    {
        std::lock_guard lock(mutex);
        // Swapped out, so that done runs without the mutex and may itself call Ask.
        ready.swap(finished);
    }
    for (const Task& task : ready)
        Guarded("side work", task.done);
}

// Waits for the work alone: each done still needs an Update afterwards.
void SideWork::WaitUntilIdle()
{
    std::unique_lock lock(mutex);
    rests.wait(lock, [this] { return asked.empty() && !isWorking; });
}

void SideWork::Work()
{
    isAtWork = true;
    std::unique_lock lock(mutex);
    while (true) {
        wakes.wait(lock, [this] { return isEnding || !asked.empty(); });
        if (isEnding)
            return;
        Task task = std::move(asked.front());
        asked.pop_front();
        isWorking = true;
        lock.unlock();
        Guarded("side work", task.work);
        lock.lock();
        finished.push_back(std::move(task));
        isWorking = false;
        if (asked.empty())
            rests.notify_all();
    }
}
