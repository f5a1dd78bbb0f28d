#pragma once

#include "services/ads/AdServer.h"

#include <string>

// The AdMob network as a whole: what it is told before it starts. Its ads are FullScreenAd and BannerAd.
class MobileAds : public Current<MobileAds> {
public:
    struct Configuration {
        bool isForChildren = false;
        std::string maxAdContentRating; // "G"; empty: not said
    };

    Configuration configuration; // holds for the requests that follow
    bool pausesGameBehindAds = false;
    bool raisesEventsOnGameThread = false;
    bool hasUserConsent = false; // these two go to networks behind it
    bool doNotSell = false;
    bool startsMediation = true;

    void Start(Action started); // tells it later; a network that is not ready never does
    bool IsStarted() const { return isStarted; }

private:
    bool isStarted = false;
};
