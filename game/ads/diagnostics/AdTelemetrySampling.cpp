/*
 * Picks devices by a hash of their id, so the same id and percentage give the same answer on each
 * run without anything being stored.
 */
#include "game/ads/diagnostics/AdTelemetrySampling.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/PerGame.h"
#include "game/framework/RemoteConfig.h"

namespace {

struct Decision {
    bool isSampled = AdTelemetrySampling::IsSampled(AnviloUtility::DeviceUniqueIdentifier(),
                                                    RemoteConfig::Long("AdLoadPaidPair_SamplePercent", 1));
};
PerGame<Decision> decision;

} // namespace

bool AdTelemetrySampling::IsPairSampled()
{
    return decision->isSampled;
}

bool AdTelemetrySampling::IsSampled(const std::string& deviceId, long percent)
{
    constexpr uint32_t All = 100;
    // With 1 percent only a remainder of 0 is in, with 100 each device that has an id. Zero or
    // less takes none.
    return !deviceId.empty() && static_cast<long>(Fnv1a(deviceId) % All) < percent;
}

uint32_t AdTelemetrySampling::Fnv1a(const std::string& text)
{
    constexpr uint32_t Prime = 16777619;
    uint32_t hash = 2166136261;
    // The cast keeps a negative char from spreading its sign over the upper bits. The product
    // wraps at 32 bits, as the hash needs.
    for (const char letter : text) // ids are plain letters and digits
        hash = (hash ^ static_cast<unsigned char>(letter)) * Prime;
    return hash;
}
