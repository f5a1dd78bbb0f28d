#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Shows the race bar of the World Cup on this device, whatever the makers say.
struct WorldCupTopProgressBarDebugOverride {
    static constexpr const char* PrefsKey = "IsLocalForceShowWorldCupTopProgressBar";

    static bool IsLocalForceShow() { return PlayerPrefsPro::GetInt(PrefsKey) == 1; }
    static void SetIsLocalForceShow(bool value) { PlayerPrefsPro::SetInt(PrefsKey, value); }
};
