#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/mix/MixStack.h"
#include "services/ads/FullScreenAd.h"

// Interstitials or rewarded ads from whatever network the current id belongs to. They tell no prices. Whoever has
// closed a rewarded one gets the reward.
class MixAds : public AdUnitBase {
public:
    MixAds(const MixStack& stack, bool isRV) : stack(stack), isRV(isRV) {}

    bool IsLoaded() override { return isLoad && ad; }
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& userData) override;
    void Dispose() override;

protected:
    std::string DiagnosticAdType() const override { return isRV ? "rv" : "int"; }

private:
    void Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error);
    void HandleLoaded(const std::shared_ptr<FullScreenAd>& loaded);
    void HandleFailedToLoad(const AdError& error);
    void EndShow(bool hasEarned); // it was closed, or has failed
    void ReleaseAd();
    std::string Name() const; // in messages: "Yandex RewardedAd"

    const MixStack stack;
    const bool isRV;
    std::shared_ptr<FullScreenAd> ad;
    std::string userData;
    bool isUserEarnedReward = false; // only Yandex says so
};
