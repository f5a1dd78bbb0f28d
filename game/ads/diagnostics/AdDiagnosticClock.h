#pragma once

#include "engine/core/Clock.h"

#include <cstdint>

// Milliseconds of real time since the start, by which loads and shows are measured.
struct AdDiagnosticClock {
    static int64_t NowMs() { return static_cast<int64_t>(Clock::Get().RealTime() * 1000); }
};
