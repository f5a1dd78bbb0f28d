#pragma once

#include "engine/core/Enums.h"
#include "services/ads/BannerAd.h"
#include "services/ads/NativeAdFacts.h"
#include "services/ads/NativeAdListeners.h"

// How a native banner arranges what it shows.
ENUM(NativeBannerLayoutStyle, AUTO, HERO_OVERLAY, STRIP_ROW, STORE_RICH)

// A banner that our own classes on the system's side draw. Where there is no native ad for it, an ordinary one takes
// its place.
class NativeBannerAndNormalBanner_Admob : public NativeAdFacts {
public:
    explicit NativeBannerAndNormalBanner_Admob(std::shared_ptr<BannerNativeListener_Admob> listener)
        : listener(std::move(listener))
    {
    }
    ~NativeBannerAndNormalBanner_Admob() { destroy(); }
    NativeBannerAndNormalBanner_Admob(const NativeBannerAndNormalBanner_Admob&) = delete;

    // Another ad comes after so many seconds; 0: only when it is loaded again.
    void loadAd(const std::string& nativeAdUnitId, const std::string& bannerAdUnitId = "", int nativeRefreshSec = 0,
                const std::string& key = "", const std::string& value = "");
    void show();
    void hide();
    void onPause() { SetPaused(true); } // no other ad comes until onResume
    void onResume() { SetPaused(false); }
    void destroy();
    void setAutoRefreshEnabled(bool enabled) { refreshes = enabled; }
    void setAlignTop(bool top);
    void setBannerLayoutStyle(NativeBannerLayoutStyle newStyle);

    int getLastBannerHeightPixels() const; // 0: there is none
    int computeAdaptiveBannerHeightPx() const;

private:
    void Load(const std::string& adUnitId, const std::string& fallbackId, int refreshSeconds, const std::string& key,
              const std::string& value);
    void SetPaused(bool is);

    std::shared_ptr<BannerNativeListener_Admob> listener;
    std::shared_ptr<BannerAd> banner;
    bool refreshes = true;
    bool isAtTop = false;
    bool isPaused = false;
    NativeBannerLayoutStyle style = NativeBannerLayoutStyle::AUTO;
};
