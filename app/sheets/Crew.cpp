/*
 * Runs jobs in forked processes, at most as many at once as there are hands, and tells each Done
 * whether its job went well. Finish looks at both collections anew in each round, so a Done may
 * add further jobs. A job changes only its own copy of memory; results must come back another way,
 * such as through files.
 */
#include "app/sheets/Crew.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <sys/wait.h>
#include <system_error>
#include <unistd.h>

void Crew::Add(Action job, Done done)
{
    waiting.push_back({std::move(job), std::move(done)});
}

void Crew::AddNext(Action job, Done done)
{
    waiting.push_front({std::move(job), std::move(done)});
}

void Crew::Finish(size_t hands)
{
    hands = std::max<size_t>(1, hands);
    while (!waiting.empty() || !working.empty())
        if (!waiting.empty() && working.size() < hands) {
            Task task = std::move(waiting.front());
            waiting.pop_front();
            Begin(std::move(task));
        } else {
            AwaitOne();
        }
}

void Crew::Begin(Task task)
{
    std::fflush(nullptr); // else it would be written twice
    const pid_t process = fork();
    if (process < 0)
        throw std::system_error(errno, std::generic_category(), "No process could be started");
    if (process == 0)
        _exit(Guarded("A job", task.job) ? 0 : 1); // whatever the first process holds is not ours to take down
    working[process] = std::move(task.done);
}

void Crew::AwaitOne()
{
    int status = 0;
    const pid_t process = wait(&status);
    if (process < 0)
        throw std::system_error(errno, std::generic_category(), "Processes got lost");
    // Taken out before it is called. Only exit status 0 counts as well; a child ended by a signal
    // does not.
    if (auto ended = working.extract(process))
        ended.mapped()(status == 0);
}
