#include "game/flow/ArrivalStep.h"

#include "game/flow/ProcessComponent.h"

const ArrivalStep* ArrivalStep::Find(ProcessType type)
{
    const ArrivalStep* found = nullptr; // the newest, so that a test may put its own in a feature's place
    for (const auto& step : All)
        if (step.order == static_cast<int>(type))
            found = &step.what;
    return found;
}

void ArrivalStep::PlayNow(ProcessType type)
{
    const ArrivalStep* step = Find(type);
    if (!step)
        return;
    GameManager::Process().Unregister(type); // it would play twice
    GameManager::Process().Register(type, 0, [type, step] {
        if (!step->isDue || step->isDue(ProcedureSkipType::GameToMap))
            step->play();
        else
            GameManager::Process().EndProcess(type);
    });
    GameManager::Process().ExecuteProcess();
}
