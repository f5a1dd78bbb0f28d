#pragma once

#include "game/ads/native/NativeAdNews.h"
#include "services/ads/FullScreen_Native_Admob.h"

// A native ad over the whole screen, as the units use it: made for one load and one show. After Destroy it says nothing
// more, and every question is answered by an empty text.
template <class Platform> class NativeFullScreenAd {
public:
    explicit NativeFullScreenAd(std::string adUnitId) : adUnitId(std::move(adUnitId)) {}

    const std::shared_ptr<NativeAdNews> news = std::make_shared<NativeAdNews>();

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
    bool IsLoaded() const { return client && news->isLoaded; }
    bool HasExpired() const { return client && client->hasExpired(); }
    void Show()
    {
        news->isLoaded = false;
        if (client)
            client->show();
    }
    void Destroy()
    {
        news->End();
        if (const auto destroyed = std::exchange(client, nullptr))
            destroyed->destroy();
    }

    std::string GetAdUnitId() const { return client ? client->getAdUnitId() : ""; }
    std::string GetMediationAdapterClassName() const { return client ? client->getMediationAdapterClassName() : ""; }
    std::string GetMediationLoadValue() const { return client ? client->getMediationLoadValue() : ""; }
    std::string GetMediationValueByKey(const std::string& key) const
    {
        return client ? client->getMediationValueByKey(key) : "";
    }
    std::string GetAdSourceName() const { return client ? client->getAdSourceName() : ""; }
    std::string GetAdSourceId() const { return client ? client->getAdSourceId() : ""; }
    std::string GetAdSourceInstanceName() const { return client ? client->getAdSourceInstanceName() : ""; }
    std::string GetAdSourceInstanceId() const { return client ? client->getAdSourceInstanceId() : ""; }

private:
    std::string adUnitId;
    std::unique_ptr<Platform> client = std::make_unique<Platform>(news);
};

using NativeAd = NativeFullScreenAd<Interstitial_Native_Admob>;
using NativeRVAd = NativeFullScreenAd<Reward_Native_Admob>;
using NativeAppOpenAd = NativeFullScreenAd<AppOpen_Native_Admob>;
