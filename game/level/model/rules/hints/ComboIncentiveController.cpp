#include "game/level/model/rules/hints/ComboIncentiveController.h"

#include <algorithm>

bool ComboIncentiveController::NotifyOperate(bool completesThree)
{
    const int taps = ++operationCountSinceLastEliminate;
    const bool isLastChance = taps == ComboBreakOperateThreshold && completesThree;
    const bool breaks = consecutiveEliminateCount > 0 && taps >= ComboBreakOperateThreshold && !isLastChance;
    if (breaks)
        consecutiveEliminateCount = 0;
    return breaks;
}

std::optional<IncentiveWord> ComboIncentiveController::NotifyEliminate(int operationCount)
{
    const bool isNewChain = operationCount >= ComboOperationThreshold;
    operationCountSinceLastEliminate = isNewChain ? 0 : std::max(0, operationCountSinceLastEliminate - operationCount);
    consecutiveEliminateCount = isNewChain ? 1 : consecutiveEliminateCount + 1;
    if (consecutiveEliminateCount < 2)
        return std::nullopt;
    return static_cast<IncentiveWord>(
        std::min(consecutiveEliminateCount - 2, static_cast<int>(IncentiveWord::Perfect)));
}

int ComboIncentiveController::PeekComboLevelForElimination(int operationCount) const
{
    return operationCount >= ComboOperationThreshold ? 1 : std::max(1, consecutiveEliminateCount + 1);
}
