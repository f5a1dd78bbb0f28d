#include "game/flow/ArrivalStep.h"

const ArrivalStep* ArrivalStep::Find(ProcessType type)
{
    for (const auto& step : All)
        if (step.order == static_cast<int>(type))
            return &step.what;
    return nullptr;
}
