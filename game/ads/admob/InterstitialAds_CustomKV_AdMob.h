#pragma once

#include "game/ads/admob/CustomKVAds_Admob.h"

// Interstitials with a price floor. Shown with a tag, one stands in for a rewarded ad.
class InterstitialAds_CustomKV_AdMob : public CustomKVAds_Admob {
public:
    InterstitialAds_CustomKV_AdMob() : CustomKVAds_Admob(false) {}
    std::string CurAdsId() const override;

protected:
    void RecordLoadSuccess() override;
    void GrantAfterClose() override;
    void Listen(FullScreenAd& newAd) override;
};
