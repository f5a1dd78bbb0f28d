#pragma once

#include "services/ads/AdServer.h"

// Who hears what becomes of a native ad. On a phone these calls come on any thread, from classes that live on the other
// side of the system's border; hence their names. An error that is none means that the other side said nothing.
class InterstitialListener_Admob {
public:
    virtual ~InterstitialListener_Admob() = default;
    virtual void onAdLoaded() {}
    virtual void onAdFailedToLoad(const AdError& error) {}
    virtual void onAdFailedToShow(const AdError& error) {}
    virtual void onAdClosed() {}
    virtual void onPaidEvent(int precision, int64_t valueInMicros, const std::string& currencyCode) {}
    virtual void onAdOpened() {}
    virtual void onAdClicked() {}
    virtual void onAdLeftApplication() {}
    virtual void onUserEarnedReward() {}
};

class BannerNativeListener_Admob {
public:
    virtual ~BannerNativeListener_Admob() = default;
    virtual void onAdLoaded() {}
    virtual void onAdFailedToLoad(const AdError& error) {}
    virtual void onAdClosed() {}
    virtual void onPaidEvent(int precision, int64_t valueInMicros, const std::string& currencyCode) {}
    virtual void onAdImpression() {}
    virtual void onAdClicked() {}
    virtual void onAdOpened() {}
};

// How sure a price is, as a number and as a word.
struct PaidPrecision {
    static constexpr const char* Names[] = {"Unknown", "Estimated", "PublisherProvided", "Precise"};

    static const char* NameOf(int precision) // unknown for what is none of them
    {
        return Names[precision >= 0 && precision < static_cast<int>(std::size(Names)) ? precision : 0];
    }
    static int OfName(const std::string& name)
    {
        for (int i = 0; i < 4; ++i)
            if (name == Names[i])
                return i;
        return 0;
    }
};
