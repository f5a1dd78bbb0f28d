#pragma once

#include "game/ads/native/NativeAdNews.h"
#include "services/ads/NativeBannerAndNormalBanner_Admob.h"

// A native banner, as the units use it. It may be loaded again. See NativeAd.
class NativeBannerAd {
public:
    explicit NativeBannerAd(std::string nativeAdUnitId, std::string standardBannerFallbackUnitId = "");

    const std::shared_ptr<NativeAdNews> news = std::make_shared<NativeAdNews>();

    void LoadAd(int refreshIntervalSec = 0) { LoadAd(refreshIntervalSec, "", ""); }
    void LoadAd(const std::string& key, const std::string& value) { LoadAd(0, key, value); }
    void LoadAd(int refreshIntervalSec, const std::string& key, const std::string& value); // of a price group
    bool IsLoaded() const { return client && news->isLoaded; }
    void Show();
    void Show(bool alignTop);
    void Hide();
    void Destroy();
    void SetAutoRefreshEnabled(bool enabled);
    void SetBannerPositionTop(bool top);
    void SetBannerLayoutStyle(const std::string& remoteOrEnumName); // AUTO for a name that is none
    int GetLastBannerHeightPixels() const { return client ? client->getLastBannerHeightPixels() : 0; }
    int ComputeAdaptiveBannerHeightPx() const { return client ? client->computeAdaptiveBannerHeightPx() : 0; }
    std::string GetAdUnitId() const { return client ? client->getAdUnitId() : ""; }
    std::string GetMediationAdapterClassName() const { return client ? client->getMediationAdapterClassName() : ""; }

private:
    std::string adUnitId;
    std::string fallbackId; // of an ordinary banner; empty: none
    std::unique_ptr<NativeBannerAndNormalBanner_Admob> client =
        std::make_unique<NativeBannerAndNormalBanner_Admob>(news);
};
