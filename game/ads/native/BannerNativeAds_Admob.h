#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/native/NativeBannerAd.h"

// A banner that shows a native ad, at the foot or the head of the screen. No manager puts it anywhere at present.
class BannerNativeAds_Admob : public AdUnitBase {
public:
    bool IsLoaded() override { return nativeBannerAd && isLoad; }
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& userData) override;
    void Dispose() override;
    int GetHeight() override;
    void ShowBanner() override;
    void HideBanner() override;
    void SetBannerPosition(bool top);
    static int GetNativeRefreshIntervalSec(); // 0: the ad stays

protected:
    virtual const char* LogTag() const { return "[BannerNative_Admob]"; }
    virtual const char* PaidSource() const { return "BannerNativeAds_Admob"; }
    virtual std::string FallbackId() const { return ""; }
    virtual int RefreshSeconds() const { return GetNativeRefreshIntervalSec(); }

private:
    void MakeBanner(const std::string& id, const std::string& fallback);
    void DestroyBanner();
    void HandleLoaded();
    void HandleFailed(const AdError& error);
    void CountPaid(const AdPaid& paid) const;

    std::unique_ptr<NativeBannerAd> nativeBannerAd;
    std::string boundId, boundFallback; // that the banner was made for
    bool isShow = true;
    bool nativeBannerAtTop = false;
};

// The same with an ordinary banner where there is no native ad.
class BannerNativeHybridAds_Admob : public BannerNativeAds_Admob {
protected:
    const char* LogTag() const override { return "[BannerNativeHybrid]"; }
    const char* PaidSource() const override { return "BannerNativeHybridAds_Admob"; }
    std::string FallbackId() const override;
    int RefreshSeconds() const override { return 60; }
};
