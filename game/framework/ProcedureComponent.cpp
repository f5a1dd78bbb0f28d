/*
 * Makes one state from each registered maker, hands them to a machine created through FsmManager,
 * and enters the first at the end of the frame. The manager keeps only a pointer to that machine
 * and gives it back to FsmManager in Shutdown.
 */
#include "game/framework/ProcedureComponent.h"

#include "game/framework/FsmComponent.h"
#include "game/framework/GameFrameworkEntry.h"

MODULE(ProcedureManager)
COMPONENT(ProcedureComponent)

void ProcedureManager::Initialize(FsmManager& fsmManager, ProcedureFsm::States procedures)
{
    manager = &fsmManager;
    machine = &fsmManager.CreateFsm(*this, std::move(procedures));
}

ProcedureFsm& ProcedureManager::Machine() const
{
    // Reached by a query or start before Initialize, and again after Shutdown.
    if (!machine)
        throw std::logic_error("You must initialize procedure first.");
    return *machine;
}

void ProcedureManager::Shutdown()
{
    // The pointer is cleared before the machine goes, so a second Shutdown does nothing.
    if (machine)
        manager->DestroyFsm(*std::exchange(machine, nullptr));
}

void ProcedureComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    procedureManager = &GameFrameworkEntry::GetModule<ProcedureManager>();
}

void ProcedureComponent::Begin()
{
    Start(EnterFirst());
}

Routine ProcedureComponent::EnterFirst()
{
    ProcedureFsm::States procedures;
    for (const auto& [order, name, make] : Procedures)
        procedures.push_back(make());
    // At least one procedure must be registered. The type is noted now because the move below
    // empties the list.
    const ProcedureFsm::State& entranceProcedure = *procedures.front();
    const std::type_index entrance = typeid(entranceProcedure);
    procedureManager->Initialize(GameFrameworkEntry::GetModule<FsmManager>(), std::move(procedures));
    co_await EndOfFrame();
    procedureManager->StartProcedure(entrance);
}
