#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Lets a developer see native ads wherever they could stand in for others.
struct NativeBannerDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_NativeBanner_LocalForce";

    static bool IsLocalForceOn() { return PlayerPrefsPro::GetInt(PrefsKey) != 0; }
    static void SetLocalForceOn(bool is) { PlayerPrefsPro::SetInt(PrefsKey, is); }
    static void ToggleLocalForceOn() { SetLocalForceOn(!IsLocalForceOn()); }
};
