#include "game/flow/ArrivalStep.h"

const ArrivalStep* ArrivalStep::Find(ProcessType type)
{
    const ArrivalStep* found = nullptr; // the newest, so that a test may put its own in a feature's place
    for (const auto& step : All)
        if (step.order == static_cast<int>(type))
            found = &step.what;
    return found;
}
