/*
 * Looks up the device's vibration for a kind of the game and plays it, or does nothing while there
 * is no Device.
 */
#include "game/framework/device/AnviloVibrator.h"

#include "engine/device/Device.h"

void AnviloVibrator::PlayerVibrator(EVibatorType type)
{
    // Indexed by the value of EVibatorType: the order must match, and a new kind needs an entry.
    static constexpr Haptic Patterns[] = {Haptic::Selection, Haptic::Light,   Haptic::Medium,
                                          Haptic::Heavy,     Haptic::Success, Haptic::Failure};
    if (Device::Exists())
        Device::Get().Vibrate(Patterns[static_cast<int>(type)]);
}
