#pragma once

#include "engine/core/Delegate.h"
#include "services/ads/FullScreen_Native_Admob.h"

// A native ad over the whole screen, as the units use it: made for one load and one show. Its events come on whatever
// thread the system's side calls from, so a unit only reports and queues in them. After Destroy it says nothing more,
// and every question is answered by an empty text.
template <class Platform> class NativeFullScreenAd : private InterstitialListener_Admob {
public:
    explicit NativeFullScreenAd(std::string adUnitId)
        : adUnitId(std::move(adUnitId)),
          client(std::make_unique<Platform>(static_cast<InterstitialListener_Admob&>(*this)))
    {
    }

    Event<> OnAdLoaded;
    Event<const AdError&> OnAdFailedToLoad; // an error that is none: nobody said why
    Event<> OnAdClosed;
    Event<const AdError&> OnAdFailedToShow;
    Event<const AdPaid&> OnPaidEvent;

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
    bool IsLoaded() const { return isLoaded; }
    bool HasExpired() const { return client && client->hasExpired(); }
    void Show()
    {
        isLoaded = false;
        if (client)
            client->show();
    }
    void Destroy()
    {
        isLoaded = false;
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
    void onAdLoaded() override
    {
        isLoaded = true;
        OnAdLoaded();
    }
    void onAdFailedToLoad(const AdError& error) override { OnAdFailedToLoad(error); }
    void onAdFailedToShow(const AdError& error) override { OnAdFailedToShow(error); }
    void onAdClosed() override { OnAdClosed(); }
    void onPaidEvent(int precision, int64_t valueInMicros, const std::string& currencyCode) override
    {
        OnPaidEvent({valueInMicros, currencyCode, PaidPrecision::NameOf(precision)});
    }

    std::string adUnitId;
    bool isLoaded = false;
    std::unique_ptr<Platform> client;
};

using NativeAd = NativeFullScreenAd<Interstitial_Native_Admob>;
using NativeRVAd = NativeFullScreenAd<Reward_Native_Admob>;
using NativeAppOpenAd = NativeFullScreenAd<AppOpen_Native_Admob>;
