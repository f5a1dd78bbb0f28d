#pragma once

#include <string>

// A developer's way to force any remote switch on, on one device and across restarts.
struct RemoteConfigDebugForceOn {
    static constexpr const char* PrefsKeyPrefix = "RemoteConfigDebugForceOn_";

    static bool IsLocalForceOn(const std::string& remoteKey);
    static bool GetBool(const std::string& remoteKey, bool fallback); // forced, or as it is remotely
    static void ToggleLocalForceOn(const std::string& remoteKey);
};
