#pragma once

#include <algorithm>

// The points of a set, by how many have followed each other: the same for the player and for those played by the game.
struct WorldCupScoring {
    static constexpr int MaxCombo = 6;
    static constexpr const char* Icon = "\u00A0<sprite=\"WorldCupIcon\">"; // stands for points in a text

    static constexpr int GetComboScore(int combo)
    {
        constexpr int Scores[MaxCombo] = {10, 20, 30, 40, 50, 100};
        return Scores[std::clamp(combo, 1, MaxCombo) - 1];
    }
};
