#pragma once

#include "game/ads/native/NativeAdBase.h"
#include "services/ads/NativeBannerAndNormalBanner_Admob.h"

// A native banner, as the units use it. It may be loaded again.
class NativeBannerAd : public NativeAdBase<NativeBannerAndNormalBanner_Admob> {
public:
    explicit NativeBannerAd(std::string nativeAdUnitId, std::string standardBannerFallbackUnitId = "");

    void LoadAd(int refreshIntervalSec = 0) { LoadAd(refreshIntervalSec, "", ""); }
    void LoadAd(const std::string& key, const std::string& value) { LoadAd(0, key, value); }
    void LoadAd(int refreshIntervalSec, const std::string& key, const std::string& value); // of a price group
    void Show();
    void Show(bool alignTop);
    void Hide();
    void SetAutoRefreshEnabled(bool enabled);
    void SetBannerPositionTop(bool top);
    void SetBannerLayoutStyle(const std::string& remoteOrEnumName); // AUTO for a name that is none
    int GetLastBannerHeightPixels() const { return client ? client->getLastBannerHeightPixels() : 0; }
    int ComputeAdaptiveBannerHeightPx() const { return client ? client->computeAdaptiveBannerHeightPx() : 0; }

private:
    std::string fallbackId; // of an ordinary banner; empty: none
};
