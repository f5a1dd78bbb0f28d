#include "game/flow/ArrivalStep.h"

#include "game/flow/ProcessComponent.h"

bool ArrivalStep::IsCalledFor(ProcedureSkipType arrival) const
{
    return isDue ? isDue(arrival) : !isOwed || isOwed();
}

const ArrivalStep* ArrivalStep::Find(const std::string& process)
{
    const ArrivalStep* found = nullptr; // the newest, so that a test may put its own in a feature's place
    for (const auto& step : All)
        if (step.name == process)
            found = &step.what;
    return found;
}

int ArrivalStep::OrderOf(const char* process)
{
    constexpr int AfterAll = 1000;
    const std::optional<ProcessType> type = FromText<ProcessType>(process);
    return type ? static_cast<int>(*type) : AfterAll;
}

void ArrivalStep::Play(const std::string& process) const
{
    if (play)
        play();
    else
        GameManager::Process().ShowUIForm(process, form);
}

void ArrivalStep::PlayNow(const std::string& process)
{
    const ArrivalStep* step = Find(process);
    if (!step)
        return;
    GameManager::Process().Unregister(process); // it would play twice
    GameManager::Process().Register(process, 0, [process, step] {
        if (step->IsCalledFor(ProcedureSkipType::GameToMap))
            step->Play(process);
        else
            GameManager::Process().EndProcess(process);
    });
    GameManager::Process().ExecuteProcess();
}
