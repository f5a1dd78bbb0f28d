#pragma once

#include "game/ads/chase/IAdChaseAdUnit.h"
#include "services/ads/FullScreenAd.h"

// An ad with a price floor that came when its unit did not wait for it any more. Another unit of the kind may take it.
class CustomKVLateAd : public IAdChaseLateAd {
public:
    CustomKVLateAd(std::shared_ptr<FullScreenAd> ad, bool isRV) : ad(std::move(ad)), isRV(isRV) {}
    ~CustomKVLateAd() override { Destroy(); }

    bool TryAdoptInto(IAdChaseAdUnit& destination, const KVGroup& group,
                      const std::optional<AdLoadRevenueInfo>& info) override;
    void Destroy() override;

private:
    std::shared_ptr<FullScreenAd> ad;
    bool isRV;
};
