/*
 * Starts AdMob after half a second, setting `isStarted` before the caller is told so that it
 * already sees it.
 */
#include "services/ads/MobileAds.h"

void MobileAds::Start(Action started)
{
    constexpr double Seconds = 0.5;
    if (AdServer::Get().Draws(AdFault::NotReady))
        return;
    AdServer::Get().After(Seconds, [this, started = std::move(started)] {
        isStarted = true;
        started();
    });
}
