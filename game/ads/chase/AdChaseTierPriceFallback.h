#pragma once

#include "game/ads/admob/KVGroupInfo.h"
#include "game/ads/chase/AdLoadRevenueInfo.h"

// What an ad is taken to be worth when the network does not say: the floor that it was asked for.
struct AdChaseTierPriceFallback {
    static constexpr const char* RawValueMarker = "tier_estimate";

    static bool TryApply(AdLoadRevenueInfo& info, const KVGroup& curKVGroup)
    {
        if (!curKVGroup || info.PriceUsd > 0 || curKVGroup->TargetEcpm <= 0)
            return false;
        info.PriceUsd = static_cast<double>(curKVGroup->TargetEcpm) / 1000;
        info.HasAdValueString = false;
        info.RawValue = RawValueMarker;
        return true;
    }
    static const char* PriceSrcForTrace(const AdLoadRevenueInfo& info)
    {
        if (info.RawValue == RawValueMarker)
            return RawValueMarker;
        return info.PriceUsd > 0 ? "sdk" : "none";
    }
};
