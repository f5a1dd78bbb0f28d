#pragma once

#include "game/ads/AdsManagerBase.h"

// Stands in for all networks where nobody wants to wait for them: as long as there is a line, a short rewarded ad is
// ready, and nothing else ever comes.
class AdsAtHand : public AdsManagerBase {
public:
    AdsAtHand();
    void Init() override {}
    void RequestAds() override {}
    void ReInitAds() override {}
    void SetChildDirectedTreatment(bool) override {}

protected:
    AdsIdList GetAdsId(AdsType) override { return nullptr; }
    AdUnitRef GetBannerAdUnit() override { return nullptr; }
    AdUnitRef GetInterstitialAdUnit() override { return nullptr; }
    AdUnitRef GetRewardedAdUnit() override { return nullptr; }
};
