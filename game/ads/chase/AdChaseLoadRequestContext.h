#pragma once

#include "game/ads/admob/KVGroupInfo.h"
#include "game/ads/chase/AdLoadRevenueInfo.h"

#include <memory>

// Which part of the chase a unit loads for.
ENUM(AdChaseStagePriority, Root, Stage1, Stage2, Stage3)

class IAdChaseLateAd;

// One request of a key-value unit, by which its answer is known again.
struct AdChaseLoadRequestContext {
    int Epoch = 0; // of the unit's loads
    KVGroup Group;
    AdChaseStagePriority Stage = AdChaseStagePriority::Root;
    bool Resolved = false;     // has been answered
    std::string InvalidReason; // empty: it still counts

    bool Invalidate(const std::string& reason) // the first reason stays
    {
        if (reason.empty() || !InvalidReason.empty())
            return false;
        InvalidReason = reason;
        return true;
    }
};

// An answer that nobody waits for any more. Whoever hears of it owns the ad.
struct AdChaseStaleLoadResult {
    std::shared_ptr<IAdChaseLateAd> Ad; // null: the load had failed
    KVGroup Group;
    std::optional<AdLoadRevenueInfo> Info;
    AdChaseStagePriority Stage = AdChaseStagePriority::Root;
    std::string InvalidReason;
};
