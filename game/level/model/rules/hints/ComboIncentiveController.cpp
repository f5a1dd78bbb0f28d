/*
 * Counts the taps since the last three and the threes in a row. TakeOperationCount reads and
 * resets the taps when a three is decided, and NotifyEliminate wants that number once the three is
 * seen.
 */
#include "game/level/model/rules/hints/ComboIncentiveController.h"

#include <algorithm>
#include <utility>

bool ComboIncentiveController::NotifyOperate(bool completesThree)
{
    const int taps = ++operationCountSinceLastEliminate;
    // A third tap that completes a three still saves the chain, which would otherwise break before
    // NotifyEliminate could lengthen it.
    const bool isLastChance = taps == ComboBreakOperateThreshold && completesThree;
    const bool breaks = consecutiveEliminateCount > 0 && taps >= ComboBreakOperateThreshold && !isLastChance;
    if (breaks)
        consecutiveEliminateCount = 0;
    return breaks;
}

int ComboIncentiveController::TakeOperationCount()
{
    return std::exchange(operationCountSinceLastEliminate, 0);
}

std::optional<IncentiveWord> ComboIncentiveController::NotifyEliminate(int operationCount)
{
    consecutiveEliminateCount = operationCount >= ComboOperationThreshold ? 1 : consecutiveEliminateCount + 1;
    if (consecutiveEliminateCount < 2)
        return std::nullopt;
    // Two in a row give Great, six or more Perfect.
    return static_cast<IncentiveWord>(
        std::min(consecutiveEliminateCount - 2, static_cast<int>(IncentiveWord::Perfect)));
}

int ComboIncentiveController::PeekComboLevelForElimination(int operationCount) const
{
    return operationCount >= ComboOperationThreshold ? 1 : std::max(1, consecutiveEliminateCount + 1);
}
