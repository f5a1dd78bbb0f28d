#pragma once

// Whether the device is online, and whether the game wants it to be.
class NetworkUtil {
public:
    static bool IsNeedNetwork();
    static bool IsNetwork();
    static bool IsMissing() { return IsNeedNetwork() && !IsNetwork(); }
};
