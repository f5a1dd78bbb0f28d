#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// A developer's way to have gifts on the way to the next scene, on one device.
struct WinpanelChestIncreaseRewardsRvDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_WinpanelChest_IncreaseRewardsRv_LocalForce";

    static bool IsLocalForceOn() { return PlayerPrefsPro::GetInt(PrefsKey) != 0; }
    static void SetLocalForceOn(bool is) { PlayerPrefsPro::SetInt(PrefsKey, is); }
    static void ToggleLocalForceOn() { SetLocalForceOn(!IsLocalForceOn()); }
};
