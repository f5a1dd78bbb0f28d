/*
 * Wraps a FullScreenAd for one listener, with three small types that differ only in the format
 * they ask for. The object cannot be copied, because its callbacks point at it, and the destructor
 * calls destroy to cut them off.
 */
#pragma once

#include "services/ads/NativeAdFacts.h"
#include "services/ads/NativeAdListeners.h"

// An ad that our own classes on the system's side load and draw over the whole screen. The three kinds are alike.
class FullScreen_Native_Admob : public NativeAdFacts {
public:
    FullScreen_Native_Admob(AdFormat format, std::shared_ptr<InterstitialListener_Admob> listener)
        : format(format), listener(std::move(listener))
    {
    }
    ~FullScreen_Native_Admob() { destroy(); }
    FullScreen_Native_Admob(const FullScreen_Native_Admob&) = delete;

    void loadAd(const std::string& adUnitId) { loadAd(adUnitId, "", ""); }
    void loadAd(const std::string& adUnitId, const std::string& key, const std::string& value);
    void show();
    // False also while there is no ad, and once the ad has been shown.
    bool hasExpired() const { return ad && ad->HasExpired(); }
    void destroy();

private:
    void Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error);

    AdFormat format;
    std::shared_ptr<InterstitialListener_Admob> listener;
    std::shared_ptr<FullScreenAd> ad;
    // Its value is never read: loadAd keeps a weak_ptr to it, and resetting it makes a late reply
    // go unheard.
    std::shared_ptr<bool> isAlive = std::make_shared<bool>(true);
};

struct Interstitial_Native_Admob : FullScreen_Native_Admob {
    explicit Interstitial_Native_Admob(std::shared_ptr<InterstitialListener_Admob> listener)
        : FullScreen_Native_Admob(AdFormat::NativeInterstitial, std::move(listener))
    {
    }
};
// FullScreenAd::Open gives this format 10 seconds on the screen, the two others 5.
struct Reward_Native_Admob : FullScreen_Native_Admob {
    explicit Reward_Native_Admob(std::shared_ptr<InterstitialListener_Admob> listener)
        : FullScreen_Native_Admob(AdFormat::NativeRewarded, std::move(listener))
    {
    }
};
struct AppOpen_Native_Admob : FullScreen_Native_Admob {
    explicit AppOpen_Native_Admob(std::shared_ptr<InterstitialListener_Admob> listener)
        : FullScreen_Native_Admob(AdFormat::AppOpen, std::move(listener))
    {
    }
};
