#pragma once

#include "game/framework/PerGame.h"

#include <cstdint>
#include <string>

// How many files the process may have open by now. Banners leave some open each time; when there are too many, there
// are no more banners.
class AndroidFdSizeMonitor {
public:
    static constexpr int FuseThreshold = 16384;
    static constexpr int Invalid = -1;

    static int GetFdSize(bool forceRefresh = false); // looked up every 30 seconds
    static bool IsOverFuseThreshold() { return GetFdSize() >= FuseThreshold; }
    static int CachedFdSize() { return known->size; }
    static int ReadFdSizeFromProc();

    static inline PerGame<std::string> StatusFile; // empty: the kernel's own

private:
    struct Known {
        int size = Invalid;
        int64_t readAtMs = 0;
    };
    static inline PerGame<Known> known;
};
