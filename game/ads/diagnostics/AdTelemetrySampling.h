#pragma once

#include <cstdint>
#include <string>

// Whether this device is among the few that report the two prices of each ad. Decided once a run, by its id.
class AdTelemetrySampling {
public:
    static bool IsPairSampled();
    static bool IsSampled(const std::string& deviceId, long percent);
    static uint32_t Fnv1a(const std::string& text);
};
