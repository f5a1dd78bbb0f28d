/*
 * Settles one switch from two sources: a number stored on the device and a remote value. Either
 * local force wins, and the remote value counts only when neither is set.
 */
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"

#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"

bool LevelContinueSimplifyDebugOverride::IsEnabled()
{
    return IsLocalForceOn() || (!IsLocalForceOff() && GetRemoteEnabled());
}

bool LevelContinueSimplifyDebugOverride::GetRemoteEnabled()
{
    return RemoteConfig::Bool("Level_Continue_Simplify", false);
}

int LevelContinueSimplifyDebugOverride::GetLocalOverride()
{
    // A missing key reads as LocalFollowRemote, so deleting the key hands the decision back to the
    // remote value.
    return PlayerPrefsPro::GetInt(PrefsKey, LocalFollowRemote);
}

void LevelContinueSimplifyDebugOverride::SetLocalOverride(int value)
{
    PlayerPrefsPro::SetInt(PrefsKey, value);
}

void LevelContinueSimplifyDebugOverride::ClearLocalOverride()
{
    PlayerPrefsPro::DeleteKey(PrefsKey);
}
