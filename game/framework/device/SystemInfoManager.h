#pragma once

#include "engine/core/Enums.h"

#include <string>
#include <vector>

ENUM(DeviceType, None = 0, SurpLow, Low, Normal, High)

// How much the device can take. Rated once a run, by its memory; lighter assets, fewer loads at a time and the frame
// rate follow from it.
class SystemInfoManager {
public:
    static ::DeviceType DeviceType();
    static ::DeviceType GetDeviceType(); // rated anew
    static bool IsLowMemorySize() { return DeviceType() < ::DeviceType::Normal; }
    static bool IsLowPerformanceMachine() { return IsLowMemorySize(); }
    static bool IsSurpLowMemorySize() { return DeviceType() == ::DeviceType::SurpLow; }
    static bool IsMuteMapIconRigform() { return IsLowMemorySize(); } // the map's icons stand still
    static bool IsUseLowAsset();
    static int GetTargetFrameRate();
    static int GetSystemMemory();                           // in thousands of megabytes
    static bool IsGraphicsMultiThreaded() { return false; } // pictures are drawn between two steps of the game
    static void Forget();                                   // as if nothing had been rated

    // Phones known to be too weak for one of the ad networks, by parts of their model names.
    struct DeviceHelper {
        static const std::vector<std::string>& LowEndDeviceModelNames();
        static bool IsLowEndDevice();
    };
};
