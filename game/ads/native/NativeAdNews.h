#pragma once

#include "engine/core/Delegate.h"
#include "services/ads/NativeAdListeners.h"

#include <atomic>
#include <mutex>

// What the system's side tells of a native ad, on whatever thread it calls from, so a unit only reports and queues in
// these events. The system's side keeps this for as long as it may have something to say. Once the ad is over nobody
// hears of it any more, and whoever ends it waits until the last word is out.
class NativeAdNews : public InterstitialListener_Admob, public BannerNativeListener_Admob {
public:
    Event<> OnAdLoaded;
    Event<const AdError&> OnAdFailedToLoad; // an error that is none: nobody said why
    Event<> OnAdClosed;
    Event<const AdError&> OnAdFailedToShow;
    Event<const AdPaid&> OnPaidEvent;

    std::atomic<bool> isLoaded = false;

    void End()
    {
        std::lock_guard lock(mutex);
        isOver = true;
    }

private:
    template <class... Arguments>
    void Tell(Event<Arguments...>& event, const std::type_identity_t<Arguments>&... arguments)
    {
        std::lock_guard lock(mutex);
        if (!isOver)
            event(arguments...);
    }
    void onAdLoaded() override
    {
        isLoaded = true;
        Tell(OnAdLoaded);
    }
    void onAdFailedToLoad(const AdError& error) override { Tell(OnAdFailedToLoad, error); }
    void onAdFailedToShow(const AdError& error) override { Tell(OnAdFailedToShow, error); }
    void onAdClosed() override { Tell(OnAdClosed); }
    void onPaidEvent(int precision, int64_t valueInMicros, const std::string& currencyCode) override
    {
        Tell(OnPaidEvent, AdPaid{valueInMicros, currencyCode, PaidPrecision::NameOf(precision)});
    }

    std::mutex mutex;
    bool isOver = false;
};
