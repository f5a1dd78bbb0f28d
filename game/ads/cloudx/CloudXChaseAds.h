#pragma once

#include "game/ads/chase/IAdChaseAdUnit.h"
#include "game/ads/cloudx/CloudXChaseCallbackDispatcher.h"

// The third stage of the chase: interstitials or rewarded ads of CloudX. It has a place for each rung of its ladder;
// the search goes down from place to place and leaves out those that still wait for an older answer.
class CloudXChaseAds : public IAdChaseAdUnit, public IAdChaseRequestInvalidation, public ICloudXChaseSink {
public:
    explicit CloudXChaseAds(bool isRV) : isRV(isRV) {}

    void Update(float elapseSeconds, float realElapseSeconds) override;
    KVGroup PresetGroup() const override { return presetGroup; }
    KVGroup CurKVGroup() const override { return curKVGroup; }
    KvGroupSet GroupSet() const override { return KvGroupSet::CloudX; }
    std::string CurAdsId() const override;
    void LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floorIndex) override;
    void LoadAd(const AdsIdList&) override {} // it loads for the chase alone
    void MarkRequestInvalid(const std::string& reason) override;
    bool IsLoaded() override { return IsReady(false); }
    bool IsLoadedForShow() override { return IsReady(true); }
    bool Show(const std::string& userData) override;
    void Dispose() override;

    // --- What the network tells of the show
    void HandleHidden();
    void HandleShowFailed(const std::string& reason);
    void HandleRewarded() { isEarned = true; }
    bool ClosedViaShowFailed() const { return closedViaShowFailed; }

protected:
    std::string DiagnosticAdType() const override { return isRV ? "rv" : "int"; }
    void EndShow() override;

private:
    void OnLoadSuccessRouted(double revenueUsd) override;
    void OnLoadFailedRouted() override;
    void OnLoadTimeout() override;

    CloudXChaseCallbackDispatcher& Places() const { return CloudXChaseCallbackDispatcher::Of(isRV); }
    CloudXSlotState State() const;
    bool IsReady(bool asksNow);
    void Walk(int from);
    void Request(const KVGroupInfo& rung);
    void Degrade(const char* reason);
    void Drain(const char* source, const std::string& reason);
    void FreePlace();
    void GrantAfterClose();
    void Trace(const char* event, const std::string& rest) const;
    void TraceTier(const char* event) const;

    const bool isRV;
    KVGroup presetGroup;
    KVGroup curKVGroup;
    int floorIndex = -1;        // where the search ends
    std::string activeAdUnitId; // the place of its last request
    int64_t loadEpoch = 0;      // and the number of that
    float nextReadyCheckAt = 0;
    bool wasReady = false;
    std::string pendingInvalidReason;
    std::string showUserData;
    bool isEarned = false;
    bool closedViaShowFailed = false;
};
