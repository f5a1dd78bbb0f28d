#pragma once

#include "engine/core/Delegate.h"
#include "services/ads/NativeBannerAndNormalBanner_Admob.h"

// A native banner, as the units use it. It may be loaded again. See NativeAd.
class NativeBannerAd : private BannerNativeListener_Admob {
public:
    explicit NativeBannerAd(std::string nativeAdUnitId, std::string standardBannerFallbackUnitId = "");

    Event<> OnAdLoaded;
    Event<const AdError&> OnAdFailedToLoad; // an error that is none: nobody said why
    Event<> OnAdClosed;
    Event<const AdPaid&> OnPaidEvent;

    void LoadAd(int refreshIntervalSec = 0) { LoadAd(refreshIntervalSec, "", ""); }
    void LoadAd(const std::string& key, const std::string& value) { LoadAd(0, key, value); }
    void LoadAd(int refreshIntervalSec, const std::string& key, const std::string& value); // of a price group
    bool IsLoaded() const { return isLoaded; }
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
    void onAdLoaded() override;
    void onAdFailedToLoad(const AdError& error) override { OnAdFailedToLoad(error); }
    void onAdClosed() override { OnAdClosed(); }
    void onPaidEvent(int precision, int64_t valueInMicros, const std::string& currencyCode) override;

    std::string adUnitId;
    std::string fallbackId; // of an ordinary banner; empty: none
    bool isLoaded = false;
    std::unique_ptr<NativeBannerAndNormalBanner_Admob> client;
};
