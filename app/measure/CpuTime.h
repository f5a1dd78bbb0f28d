#pragma once

#include <ctime>
#include <fstream>

// Seconds of work. Unlike the clock on the wall it does not care what else the machine does.
struct CpuTime {
    static double OfThread() { return Read(CLOCK_THREAD_CPUTIME_ID); }
    static double OfProcess() { return Read(CLOCK_PROCESS_CPUTIME_ID); } // all its threads, since its launch
    // The clock on the wall, less the time for which others kept the processor from this thread.
    static double OnFreeMachine()
    {
        double worked = 0, kept = 0; // nanoseconds
        std::ifstream("/proc/thread-self/schedstat") >> worked >> kept;
        return Read(CLOCK_MONOTONIC) - kept / 1e9;
    }

private:
    static double Read(clockid_t clock)
    {
        timespec now{};
        clock_gettime(clock, &now);
        return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
    }
};
