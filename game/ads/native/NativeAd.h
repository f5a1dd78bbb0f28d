/*
 * Loads and shows a full-screen native ad through the client kept by NativeAdBase. The three
 * aliases differ only in their Platform type, and results come back through news, not as return
 * values. After Destroy the client is null, so loading and showing ask nothing of it and
 * HasExpired is false.
 */
#pragma once

#include "game/ads/native/NativeAdBase.h"
#include "services/ads/FullScreen_Native_Admob.h"

// A native ad over the whole screen, as the units use it: made for one load and one show.
template <class Platform> class NativeFullScreenAd : public NativeAdBase<Platform> {
public:
    explicit NativeFullScreenAd(std::string adUnitId) : NativeAdBase<Platform>(std::move(adUnitId)) {}

    void LoadAd()
    {
        if (client)
            client->loadAd(adUnitId);
    }
    void LoadAd(const std::string& key, const std::string& value)
    {
        if (client)
            client->loadAd(adUnitId, key, value);
    }
    bool HasExpired() const { return client && client->hasExpired(); }
    void Show()
    {
        // Cleared first, so IsLoaded is already false if show calls back.
        this->news->isLoaded = false;
        if (client)
            client->show();
    }

private:
    using NativeAdBase<Platform>::adUnitId;
    using NativeAdBase<Platform>::client;
};

using NativeAd = NativeFullScreenAd<Interstitial_Native_Admob>;
using NativeRVAd = NativeFullScreenAd<Reward_Native_Admob>;
using NativeAppOpenAd = NativeFullScreenAd<AppOpen_Native_Admob>;
