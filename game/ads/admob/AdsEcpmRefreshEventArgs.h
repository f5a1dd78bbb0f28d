#pragma once

#include "game/framework/events/PooledEvent.h"

// An ad has brought something, so the next one of its kind is asked for by another price.
struct AdsEcpmRefresh {
    bool IsRV = false;
};
using AdsEcpmRefreshEventArgs = PooledEvent<AdsEcpmRefresh>;
