#pragma once

#include "engine/core/Enums.h"

#include <optional>

ENUM(IncentiveWord, Great, Excellent, Awesome, Amazing, Perfect)

// Threes that follow each other within a few taps make a chain, and the longer it is the greater the praise.
class ComboIncentiveController {
public:
    static constexpr int ComboOperationThreshold = 4;    // a three after so many taps begins a new chain
    static constexpr int ComboBreakOperateThreshold = 3; // so many taps without one end it

    bool NotifyOperate(bool completesThree); // a tap; answers whether the chain broke
    int TakeOperationCount();                // of a three as it is decided: later taps are those of the next one
    // A three that is seen, and the taps it took. Answers the praise for it.
    std::optional<IncentiveWord> NotifyEliminate(int operationCount);

    int CurrentComboLevel() const { return consecutiveEliminateCount > 1 ? consecutiveEliminateCount : 1; }
    int PeekComboLevelForElimination(int operationCount) const; // what a three would make of it
    int OperationCountSinceLastEliminate() const { return operationCountSinceLastEliminate; }

private:
    int operationCountSinceLastEliminate = 0;
    int consecutiveEliminateCount = 0;
};
