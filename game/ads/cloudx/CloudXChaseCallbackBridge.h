#pragma once

#include "engine/core/Delegate.h"

// Starts CloudX, and sends on whatever it tells: to those who load, to whoever shows, and to those who count income.
struct CloudXChaseCallbackBridge {
    static void InitializeCloudX();
    static Event<double>& RevenuePaidUsd(bool isRV); // for a thousand views like the one that was paid
};
