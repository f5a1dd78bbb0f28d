/*
 * Lowers the process's own limit on file size and ignores the signal that would otherwise end it,
 * so that a write beyond the limit fails with an error.
 */
#pragma once

#include <csignal>
#include <sys/resource.h>

// While it lives, no file can grow beyond this size.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes = 0) : before(std::signal(SIGXFSZ, SIG_IGN))
    {
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit full{bytes, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk()
    {
        setrlimit(RLIMIT_FSIZE, &usual);
        std::signal(SIGXFSZ, before);
    }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit usual{};
    void (*before)(int);
};
