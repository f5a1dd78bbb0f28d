/*
 * Runs queued steps through a pool that has a single agent, so that no two steps overlap. Begin
 * supplies that agent and therefore comes before the first Update.
 */
#include "game/flow/StepTasks.h"

#include "engine/core/Clock.h"
#include "game/framework/Log.h"

#include <memory>

void StepTasks::Begin()
{
    pool.AddAgent(std::make_unique<ConditionTriggerTaskAgent>());
}

void StepTasks::Add(const std::string& name, Action start, IsDone isDone, float timeOut)
{
    // Shared, because the start writes the time and the reports read it later, when Add may have
    // returned.
    auto begin = std::make_shared<double>();
    auto report = [name, begin](const char* how) {
        Log::Debug("{0} {1} after {2} ms", name, how, static_cast<int>((Clock::Get().RealTime() - *begin) * 1000));
    };
    auto isOver = [name, isDone = std::move(isDone)] {
        bool over = true; // a test that fails would hold up the start for ever
        Guarded(name, [&] { over = !isDone || isDone(); });
        return over;
    };
    pool.AddTask(ConditionTriggerTask::Create(
        [start = std::move(start), begin] {
            *begin = Clock::Get().RealTime();
            start();
        },
        std::move(isOver), [report] { report("was ready"); }, [report] { report("goes on by itself"); }, timeOut));
}
