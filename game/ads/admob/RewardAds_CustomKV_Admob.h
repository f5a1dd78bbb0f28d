#pragma once

#include "game/ads/admob/CustomKVAds_Admob.h"

// Rewarded ads with a price floor. Whoever has closed one gets the reward, also when the network says that it was not
// seen to its end.
class RewardAds_CustomKV_Admob : public CustomKVAds_Admob {
public:
    RewardAds_CustomKV_Admob() : CustomKVAds_Admob(true) {}
    std::string CurAdsId() const override;
    void Dispose() override;

protected:
    std::string DiagnosticAdType() const override { return "rv"; }
    void RecordLoadSuccess() override;
    void GrantAfterClose() override;
    void Listen(FullScreenAd& newAd) override;

private:
    bool isUserEarnedReward = false;
};
