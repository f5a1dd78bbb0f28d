#pragma once

#include "game/data/overrides/RemoteConfigDebugForceOn.h"

// Whether the offer to go on with a lost level counts down.
struct LevelFailCountDownDebugOverride {
    static constexpr const char* RemoteKey = "Level_Fail_CountDown";

    static bool IsEnabled() { return RemoteConfigDebugForceOn::GetBool(RemoteKey, false); }
    static bool IsLocalForceOn() { return RemoteConfigDebugForceOn::IsLocalForceOn(RemoteKey); }
    static void ToggleLocalForceOn() { RemoteConfigDebugForceOn::ToggleLocalForceOn(RemoteKey); }
};
