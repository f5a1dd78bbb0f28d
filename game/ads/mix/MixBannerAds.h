#pragma once

#include "game/ads/mix/MixUnit.h"
#include "services/ads/BannerAd.h"

// The banner of Yandex or myTarget. The former is loaded anew every half minute, and the old one stays until the next
// is there; the latter does so by itself.
class MixBannerAds : public MixUnit {
public:
    explicit MixBannerAds(const MixStack& stack) : MixUnit(stack) {}

    void Update(float elapseSeconds, float realElapseSeconds) override;
    bool IsLoaded() override { return banner && isLoad; }
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& userData) override;
    void Dispose() override;
    void Teardown() override;
    int GetHeight() override;
    void ShowBanner() override;
    void HideBanner() override;

private:
    void MakeBanner(const std::string& id);
    void HandleLoaded();
    void HandleFailed(const AdError& error);
    void DropLast();

    std::shared_ptr<BannerAd> banner;
    std::shared_ptr<BannerAd> lastBanner; // seen until the next one is there
    std::string recordSuccessAdsId;       // of Yandex
    float showBannerTime = -1;            // until the next one; -1: none is due
};
