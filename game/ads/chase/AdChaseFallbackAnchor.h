#pragma once

#include "engine/core/Enums.h"

#include <cstdint>
#include <string>

ENUM(AdChaseFallbackAnchorSource, None, NativeRewardLoadEstimate, NativeInterstitialLoadEstimate,
     CustomKvInterstitialLoadEstimate, InterstitialAdChasePoolHead)

// A price to start the chase from when its own root has none.
struct AdChaseFallbackAnchor {
    int64_t PriceMicros = 0; // for one view
    AdChaseFallbackAnchorSource Source = AdChaseFallbackAnchorSource::None;

    bool HasValue() const { return PriceMicros >= 1 && Source != AdChaseFallbackAnchorSource::None; }
    bool operator==(const AdChaseFallbackAnchor&) const = default;
    std::string ToText() const { return HasValue() ? ::ToText(Source) + "/" + std::to_string(PriceMicros) : "None"; }
};
