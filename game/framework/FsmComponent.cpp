/*
 * Updates, finds and ends the state machines kept in the manager's map. A state may create or
 * destroy machines from within its own calls, so the map is not walked while states run, and a
 * machine in use is held by a second shared pointer.
 */
#include "game/framework/FsmComponent.h"

#include "game/framework/GameFrameworkEntry.h"

MODULE(FsmManager)
COMPONENT(FsmComponent)

void FsmManager::Update(float elapseSeconds, float realElapseSeconds)
{
    tempFsms.clear();
    for (const auto& [key, fsm] : fsms)
        tempFsms.push_back(fsm);
    // A machine destroyed earlier in this round is still in the list but is skipped. One created
    // in this round waits for the next.
    for (const std::shared_ptr<FsmBase>& fsm : tempFsms)
        if (!fsm->IsDestroyed())
            fsm->Update(elapseSeconds, realElapseSeconds);
    // Lets go of the machines that were destroyed during the round.
    tempFsms.clear();
}

void FsmManager::Shutdown()
{
    // The map is emptied first, so a state that calls DestroyFsm now finds nothing and changes
    // nothing under the loop.
    for (const auto& [key, fsm] : std::exchange(fsms, {})) // a state may destroy machines as it ends
        fsm->Shutdown();
}

std::vector<FsmBase*> FsmManager::GetAllFsms() const
{
    std::vector<FsmBase*> all;
    for (const auto& [key, fsm] : fsms)
        all.push_back(fsm.get());
    return all;
}

FsmBase* FsmManager::GetFsm(std::type_index ownerType, const std::string& name) const
{
    auto found = fsms.find({ownerType, name});
    return found == fsms.end() ? nullptr : found->second.get();
}

bool FsmManager::DestroyFsm(std::type_index ownerType, const std::string& name)
{
    auto found = fsms.find({ownerType, name});
    if (found == fsms.end())
        return false;
    // Keeps the machine alive through Shutdown, even if a state destroys it again and so removes
    // the entry.
    std::shared_ptr<FsmBase> fsm = found->second;
    fsm->Shutdown();
    // Erased by key, as the iterator may no longer be valid after Shutdown.
    fsms.erase({ownerType, name});
    return true;
}

bool FsmManager::DestroyFsm(const FsmBase& fsm)
{
    for (const auto& [key, known] : fsms)
        if (known.get() == &fsm)
            return DestroyFsm(key.type, std::string(key.name));
    // The name is copied for the call above, as the key it comes from goes away with the entry.
    return false;
}

void FsmComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    fsmManager = &GameFrameworkEntry::GetModule<FsmManager>();
}
