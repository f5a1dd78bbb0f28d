#pragma once

#include "game/ads/mix/MixUnit.h"
#include "services/ads/FullScreenAd.h"

// Interstitials or rewarded ads from whatever network the current id belongs to. They tell no prices. Whoever has
// closed a rewarded one gets the reward.
class MixAds : public MixUnit {
public:
    MixAds(const MixStack& stack, bool isRV) : MixUnit(stack), isRV(isRV) {}

    bool IsLoaded() override { return isLoad && ad; }
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& userData) override;
    void Dispose() override;

protected:
    std::string DiagnosticAdType() const override { return isRV ? "rv" : "int"; }
    void EndShow() override;

private:
    using Ad = std::shared_ptr<FullScreenAd>;

    void Take(const std::string& id, const Ad& loaded, const AdError& error);
    void HandleLoaded(const std::string& id, const Ad& loaded);
    void HandleFailedToLoad(const std::string& id, const AdError& error);
    void HandleFailedToShow(const AdError& error);
    void Reward(bool hasEarned);
    void LoadAnew();
    void ReleaseAd();
    std::string NameFor(const std::string& id) const; // in messages: "Yandex RewardedAd"

    const bool isRV;
    Ad ad;
    std::string adId; // that it was loaded for
    std::string userData;
    bool isUserEarnedReward = false; // only Yandex says so
};
