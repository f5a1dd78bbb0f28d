#pragma once

// Whether giving up a level takes the short way: few cards of what it costs. A developer can decide it for one device.
struct LevelContinueSimplifyDebugOverride {
    static constexpr const char* PrefsKey = "LevelContinueSimplifyLocalOverride";
    static constexpr int LocalFollowRemote = 0, LocalForceOn = 1, LocalForceOff = -1;

    static bool IsEnabled();
    static bool GetRemoteEnabled();
    static int GetLocalOverride();
    static bool HasLocalOverride() { return GetLocalOverride() != LocalFollowRemote; }
    static bool IsLocalForceOn() { return GetLocalOverride() == LocalForceOn; }
    static bool IsLocalForceOff() { return GetLocalOverride() == LocalForceOff; }
    static void SetLocalOverride(int value);
    static void ToggleLocalEnabled() { SetLocalOverride(IsEnabled() ? LocalForceOff : LocalForceOn); }
    static void ClearLocalOverride();
};
