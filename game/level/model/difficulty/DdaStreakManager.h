#pragma once

#include "game/level/model/difficulty/DdaScoreManager.h"

// The streak of wins: after so many the next levels get one kind more, and after a loss one less.
struct DdaStreakManager {
    static void OnWin(DdaModelData& data, int tierStep, int maxExtraTier);
    static void OnFail(DdaModelData& data, int tierStep, int maxExtraTier);
    static void ProcessSettlement(DdaModelData& data, DdaScoreEvent event, int tierStep, int maxExtraTier);
    static void ResetStreakState(DdaModelData& data) { data.WinCounter = data.DdaTier = 0; }
};
