#pragma once

#include "engine/core/DateTime.h"

// What the device shows, right or wrong. The Clock goes by it, and by so much more when somebody knows better.
struct DeviceTime {
    static DateTime UtcNow();
    static void Correct(TimeSpan by);
    static TimeSpan Correction();
};
