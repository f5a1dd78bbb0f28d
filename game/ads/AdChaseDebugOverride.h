#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Whether the chase runs on this device: as it is remotely, or as a developer says.
struct AdChaseDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_AdChase_LocalMode";
    static constexpr int FollowRemote = 0, ForceOn = 1, ForceOff = 2;

    static int LocalMode() { return PlayerPrefsPro::GetInt(PrefsKey, FollowRemote); }
    static void SetLocalMode(int mode) { PlayerPrefsPro::SetInt(PrefsKey, mode); }
    static bool ResolveEnabled(bool remoteEnabled)
    {
        return LocalMode() == ForceOn || (remoteEnabled && LocalMode() != ForceOff);
    }
};
