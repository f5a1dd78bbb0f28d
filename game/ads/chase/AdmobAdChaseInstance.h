#pragma once

#include "game/ads/chase/IAdChaseAdUnit.h"

using ChaseUnitRef = std::shared_ptr<IAdChaseAdUnit>;

// An ad that is ready, with the unit that holds it.
struct AdmobAdChaseInstance {
    ChaseUnitRef AdUnit;
    AdLoadRevenueInfo RevenueInfo;
    float LoadedRealtime = 0;
    AdChaseStagePriority StagePriority = AdChaseStagePriority::Stage1;
    AdLoadContextRef LoadContext;
    bool RejectedBelowReadyTail = false; // the pool was full of dearer ones

    double EcpmUsd() const { return RevenueInfo.EcpmUsd(); }
    std::string LoadId() const { return LoadContext ? LoadContext->LoadId : "na"; }
};

using ChaseInstanceRef = std::shared_ptr<AdmobAdChaseInstance>;
