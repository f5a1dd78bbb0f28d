#pragma once

#include "engine/core/Delegate.h"
#include "game/ads/AdUnitBase.h"
#include "game/ads/chase/AdChaseLoadRequestContext.h"

// A unit that the chase may lead: it walks a part of its price ladder and tells what came of it. The interfaces below
// say what some of these units can do besides.
class IAdChaseAdUnit : public AdUnitBase {
public:
    virtual KVGroup PresetGroup() const = 0; // where its walk begins
    virtual KVGroup CurKVGroup() const = 0;  // what it is loading for, or has loaded
    virtual KvGroupSet GroupSet() const = 0; // decides its stage
    virtual void LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floorIndex) = 0; // down to before that index

    // It never loads by itself then, and tells of late answers.
    bool IsCoordinatorOwned = false;
    std::string AdChaseTraceInfo;    // of the load that was ordered last
    std::string AdChaseLaunchOrigin; // and by which event

    Event<const AdLoadRevenueInfo&, IAdChaseAdUnit&> OnLoadedWithRevenueInfo;
    Event<IAdChaseAdUnit&> OnClosedByCoordinator;
    Event<IAdChaseAdUnit&> OnTerminalFailure; // it found nothing, or can show it no more
};

class IAdChaseRequestInvalidation {
public:
    virtual ~IAdChaseRequestInvalidation() = default;
    virtual void MarkRequestInvalid(const std::string& reason) = 0; // an answer to it comes too late from now on
};

// Tells of answers that come too late.
class IAdChaseLateFillSource : public IAdChaseRequestInvalidation {
public:
    virtual int PendingSdkRequests() const = 0; // that have not been answered

    AdChaseStagePriority RequestStage = AdChaseStagePriority::Root; // of the load that is about to begin
    Event<IAdChaseAdUnit&, const AdChaseStaleLoadResult&> OnStaleLoadResult;
};

// An ad that came too late for its own unit.
class IAdChaseLateAd {
public:
    virtual ~IAdChaseLateAd() = default;
    virtual bool TryAdoptInto(IAdChaseAdUnit& destination, const KVGroup& group,
                              const std::optional<AdLoadRevenueInfo>& info) = 0; // false: not a unit of its kind
    virtual void Destroy() = 0;                                                  // unless it was adopted
};

class IAdChaseImpressionSource {
public:
    virtual ~IAdChaseImpressionSource() = default;
    virtual double LastImpressionEcpmUsd() const = 0; // of the last show; 0: not paid yet
};

// The chase as a whole, in the place of one unit.
class IAdChaseAdapter {
public:
    virtual ~IAdChaseAdapter() = default;
    virtual int ReadyCandidateCount() const = 0;
    virtual int64_t GetReadyHeadPriceMicrosNoHistory() const = 0; // -1: none
};
