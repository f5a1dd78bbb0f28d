/*
 * Moves the tier with wins and losses. Using a booster or a continue changes neither the counter
 * nor the tier.
 */
#include "game/level/model/difficulty/DdaStreakManager.h"

#include <algorithm>

void DdaStreakManager::OnWin(DdaModelData& data, int tierStep, int maxExtraTier)
{
    const int step = std::max(1, tierStep), highest = std::max(0, maxExtraTier);
    // With a step of 3, a saved 2 becomes 3 and earns a tier; a saved 7 is cut to 2 first, so it
    // earns one as well, not several.
    data.WinCounter = std::min(std::max(data.WinCounter, 0), step - 1) + 1;
    data.DdaTier = std::clamp(data.DdaTier, 0, highest);
    if (data.WinCounter >= step) {
        data.WinCounter = 0;
        data.DdaTier = std::min(data.DdaTier + 1, highest);
    }
}

void DdaStreakManager::OnFail(DdaModelData& data, int, int maxExtraTier)
{
    data.WinCounter = 0;
    // The limit applies before the loss: 5 with a limit of 3 becomes 2.
    data.DdaTier = std::max(0, std::min(data.DdaTier, std::max(0, maxExtraTier)) - 1);
}

void DdaStreakManager::ProcessSettlement(DdaModelData& data, DdaScoreEvent event, int tierStep, int maxExtraTier)
{
    if (event == DdaScoreEvent::Win)
        OnWin(data, tierStep, maxExtraTier);
    else if (event == DdaScoreEvent::Fail || event == DdaScoreEvent::Quit)
        OnFail(data, tierStep, maxExtraTier);
}
