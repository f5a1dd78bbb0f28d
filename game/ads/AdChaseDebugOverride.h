/*
 * Keeps the mode as one saved number and reads it back at each question, so a change counts from
 * the next question on.
 */
#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>

// Whether the chase runs on this device: as it is remotely, or as a developer says.
struct AdChaseDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_AdChase_LocalMode";
    static constexpr int FollowRemote = 0, ForceOn = 1, ForceOff = 2;

    static int LocalMode() { return PlayerPrefsPro::GetInt(PrefsKey, FollowRemote); }
    // A number out of range is pulled in: 7 is saved as 2, -1 as 0.
    static void SetLocalMode(int mode) { PlayerPrefsPro::SetInt(PrefsKey, std::clamp(mode, FollowRemote, ForceOff)); }
    static bool IsLocalForceOn() { return LocalMode() == ForceOn; }
    static bool IsLocalForceOff() { return LocalMode() == ForceOff; }
    static const char* ModeLabel() { return IsLocalForceOn() ? "强制开" : IsLocalForceOff() ? "强制关" : "跟随远程"; }
    static void CycleMode() { SetLocalMode((LocalMode() + 1) % (ForceOff + 1)); }
    // Forced on wins over a remote no, forced off over a remote yes.
    static bool ResolveEnabled(bool remoteEnabled) { return IsLocalForceOn() || (remoteEnabled && !IsLocalForceOff()); }
};
