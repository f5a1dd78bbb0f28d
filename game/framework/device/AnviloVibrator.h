#pragma once

#include "game/framework/AnviloUtility.h"

// Turns the game's kinds of vibration into those of the device.
class AnviloVibrator {
public:
    static void PlayerVibrator(EVibatorType type);
};
