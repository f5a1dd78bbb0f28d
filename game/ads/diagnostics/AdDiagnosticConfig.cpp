/*
 * Puts an install into one of a thousand buckets and keeps the number in the player prefs, so that
 * a later run finds the same one. IsCurrentInstallSampled asks UserGroup and does not read the
 * bucket here.
 */
#include "game/ads/diagnostics/AdDiagnosticConfig.h"

#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/saves/UserGroup.h"

#include <stdexcept>

bool AdDiagnosticConfig::IsCurrentInstallSampled()
{
    return UserGroup::AllowsAdLoadShowTelemetry();
}

int AdDiagnosticConfig::ResolveBucket(IAdDiagnosticBucketStore* store, const std::function<int()>& generator)
{
    if (!store)
        throw std::invalid_argument("store");
    if (!generator)
        throw std::invalid_argument("generator");
    // A kept number wins over the generator. It is folded into 0 to 999 when read, so -1 counts as
    // 999, but is not written back.
    if (const std::optional<int> kept = store->TryGet())
        return NormalizeBucket(*kept);
    const int bucket = NormalizeBucket(generator());
    store->Save(bucket);
    return bucket;
}

std::optional<int> PlayerPrefsAdDiagnosticBucketStore::TryGet() const
{
    return PlayerPrefsPro::HasKey(PrefsKey) ? std::optional(PlayerPrefsPro::GetInt(PrefsKey)) : std::nullopt;
}

void PlayerPrefsAdDiagnosticBucketStore::Save(int bucket)
{
    PlayerPrefsPro::SetInt(PrefsKey, bucket);
    PlayerPrefsPro::Save();
}
