#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/native/NativeBannerAd.h"

// A banner that shows a native ad, at the foot or the head of the screen. No manager puts it anywhere at present.
class BannerNativeAds_Admob : public AdUnitBase {
public:
    BannerNativeAds_Admob() = default;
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
    struct Texts {                                  // of the log
        const char* name = "BannerNativeAds_Admob"; // also the source of its income
        const char* tag = "[BannerNative_Admob] BannerNativeAds_Admob";
        const char* loaded = "[BannerNative_Admob] HandleNativeBannerLoaded";
        const char* failed = "FailedToLoad";
        const char* paid = "BannerNativeAds_Admob";
    };
    explicit BannerNativeAds_Admob(const Texts& texts) : texts(texts) {}

    virtual std::string FallbackId() const { return ""; }
    virtual int RefreshSeconds() const { return GetNativeRefreshIntervalSec(); }
    virtual void LogStart(const std::string& id, const std::string& fallback) const;
    bool IsTop() const { return nativeBannerAtTop; }

    const Texts texts;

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
public:
    BannerNativeHybridAds_Admob();

protected:
    std::string FallbackId() const override;
    int RefreshSeconds() const override { return 60; }
    void LogStart(const std::string& id, const std::string& fallback) const override;
};
