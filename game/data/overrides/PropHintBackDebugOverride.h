#pragma once

#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"

// Whether the way out of a nearly full rack is shown. A developer may force it on for this device.
struct PropHintBackDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_PropHint_Back_ForceEnable";

    static bool IsPropHintUndoNearDeathEnabled()
    {
        return IsDebuggerForceNearDeathHintEnabled() || RemoteConfig::Bool("Level_PropHint_Back", false);
    }
    static bool IsDebuggerForceNearDeathHintEnabled() { return PlayerPrefsPro::GetInt(PrefsKey) != 0; }
    static void SetDebuggerForceNearDeathHintEnabled(bool value) { PlayerPrefsPro::SetInt(PrefsKey, value); }
    static void ToggleDebuggerForceNearDeathHint()
    {
        SetDebuggerForceNearDeathHintEnabled(!IsDebuggerForceNearDeathHintEnabled());
    }
};
