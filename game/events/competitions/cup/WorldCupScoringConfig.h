#pragma once

#include "engine/core/Fields.h"

#include <algorithm>

// The points of a set, by how many have followed each other: the same for the player and for those played by the game.
struct WorldCupScoringConfig {
    static constexpr int MaxCombo = 6;
    static constexpr const char* Icon = "\u00A0<sprite=\"WorldCupIcon\">"; // stands for points in a text

    int Combo1Score = 10, Combo2Score = 20, Combo3Score = 30, Combo4Score = 40, Combo5Score = 50, Combo6Score = 100;

    // The older scale has four steps, by how much of the level is cleared.
    float Stage1Progress = 0.25f, Stage2Progress = 0.5f, Stage3Progress = 0.75f;
    int ScoreBase = 1;
    int MultiplierLv0 = 5, MultiplierLv1 = 10, MultiplierLv2 = 30, MultiplierLv3 = 100;

    int GetComboScore(int combo) const
    {
        const int scores[MaxCombo] = {Combo1Score, Combo2Score, Combo3Score, Combo4Score, Combo5Score, Combo6Score};
        return scores[std::clamp(combo, 1, MaxCombo) - 1];
    }

    int GetStageLevel(float progress) const
    {
        return (progress >= Stage1Progress) + (progress >= Stage2Progress) + (progress >= Stage3Progress);
    }
    int GetMultiplier(int stageLevel) const
    {
        return stageLevel == 1   ? MultiplierLv1
               : stageLevel == 2 ? MultiplierLv2
               : stageLevel == 3 ? MultiplierLv3
                                 : MultiplierLv0;
    }
    int GetMultiplierForProgress(float progress) const { return GetMultiplier(GetStageLevel(progress)); }
    int GetScoreForStage(int stageLevel) const { return ScoreBase * GetMultiplier(stageLevel); }
    static int MapComboLevelToLegacyStageLevel(int combo) { return std::clamp(combo - 3, 0, 3); }

    FIELDS(WorldCupScoringConfig, void, Stage1Progress, Stage2Progress, Stage3Progress, ScoreBase, MultiplierLv0,
           MultiplierLv1, MultiplierLv2, MultiplierLv3, Combo1Score, Combo2Score, Combo3Score, Combo4Score, Combo5Score,
           Combo6Score)
};
