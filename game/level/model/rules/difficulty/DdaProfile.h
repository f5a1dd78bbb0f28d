#pragma once

#include <optional>

// How the difficulty treats a player in one level: it may help until so much of the level is gone, and hinder from some
// point on. It follows from how well the player has done before.
struct DdaProfile {
    int PlayerLevel = 0; // 1 to 4
    bool HardenEnabled = false;
    float HardenThreshold = 0; // share of the tiles that are gone
    bool EaseEnabled = false;
    float EaseThreshold = 0;
    bool HintEnabled = false;

    static std::optional<DdaProfile> Build(int score); // none while the difficulty is switched off
};
