/*
 * Keeps the Bigo options and reports the start half a second later; if NotReady is drawn,
 * `started` is never called.
 */
#include "services/ads/MixNetworks.h"

void MixNetworks::StartBigo(const BigoOptions& options, Action started)
{
    constexpr double Seconds = 0.5;
    bigo = options;
    if (!AdServer::Get().Draws(AdFault::NotReady))
        AdServer::Get().After(Seconds, std::move(started));
}
