#pragma once

#include "services/ads/AdServer.h"

#include <string>

// The networks that serve where AdMob does not, as a whole. Their ads are FullScreenAd and BannerAd.
class MixNetworks : public Current<MixNetworks> {
public:
    struct BigoOptions {
        std::string applicationId;
        std::string channel;
        bool isDebug = false;
        bool consentsToGDPR = false, consentsToCCPA = false, consentsToLGPD = false, consentsToCOPPA = false;
    };

    void StartBigo(const BigoOptions& options, Action started);
    bool hasUserConsentForYandex = false;

private:
    BigoOptions bigo;
};
