/*
 * Lays a stored local force over remote switches, with one device key for each remote key. The
 * force can turn a switch on but not off.
 */
#include "game/data/overrides/RemoteConfigDebugForceOn.h"

#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"

bool RemoteConfigDebugForceOn::IsLocalForceOn(const std::string& remoteKey)
{
    return PlayerPrefsPro::GetInt(PrefsKeyPrefix + remoteKey) == 1;
}

bool RemoteConfigDebugForceOn::GetBool(const std::string& remoteKey, bool fallback)
{
    return IsLocalForceOn(remoteKey) || RemoteConfig::Bool(remoteKey, fallback);
}

void RemoteConfigDebugForceOn::ToggleLocalForceOn(const std::string& remoteKey)
{
    // Off is kept as no key at all, so GetBool falls through to the remote value again.
    if (IsLocalForceOn(remoteKey))
        PlayerPrefsPro::DeleteKey(PrefsKeyPrefix + remoteKey);
    else
        PlayerPrefsPro::SetInt(PrefsKeyPrefix + remoteKey, 1);
}
