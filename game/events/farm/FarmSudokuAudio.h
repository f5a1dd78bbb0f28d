#pragma once

#include <string>

// The voices of the farm, each at the volume at which it suits the others.
struct FarmSudokuAudio {
    static void PlayAnimalHappy(const std::string& animalId);
    static void PlayRedX();
    static void PlayPraise();
};
