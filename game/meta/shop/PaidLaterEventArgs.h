#pragma once

#include "game/data/tables/ProductNameType.h"
#include "game/framework/events/PooledEvent.h"

// Something was paid for after its buyer had been told to wait. Whoever still sells it has sold it. It is told once no
// other purchase is on the screen.
struct PaidLater {
    ProductNameType Product = {};
};
using PaidLaterEventArgs = PooledEvent<PaidLater>;
