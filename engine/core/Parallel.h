#pragma once

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Calls work(i) for each i below count, on all cores. The first exception is thrown again here, after all have ended.
template <class Work> void InParallel(size_t count, Work work)
{
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::exception_ptr problem;
    std::vector<std::thread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back([&] {
            for (size_t item = next++; item < count; item = next++)
                try {
                    work(item);
                } catch (...) {
                    std::lock_guard lock(mutex);
                    if (!problem)
                        problem = std::current_exception();
                }
        });
    for (std::thread& thread : threads)
        thread.join();
    if (problem)
        std::rethrow_exception(problem);
}
