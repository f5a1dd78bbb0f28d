#pragma once

#include "engine/core/Enums.h"

// Why an answer is not waited for any more.
struct AdChaseLateSource {
    static constexpr const char* Timeout = "timeout";
    static constexpr const char* Reanchor = "reanchor";
    static constexpr const char* Disposed = "disposed";
    static constexpr const char* Reload = "reload";
};

// What became of an ad that came all the same.
ENUM(AdChaseLateOutcome, Adopted, PoolDiscarded, DisposedDestroyed, Destroyed)
