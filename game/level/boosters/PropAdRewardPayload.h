#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/TotalItemData.h"

// What PropAdRewardPanel opens with: a booster that an advertisement has paid for, and what uses it.
struct PropAdRewardPayload {
    TotalItemData Type;
    Action OnUse;
};
