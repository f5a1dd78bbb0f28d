#include "game/framework/FsmComponent.h"

#include "game/framework/GameFrameworkEntry.h"

MODULE(FsmManager)
COMPONENT(FsmComponent)

void FsmManager::Update(float elapseSeconds, float realElapseSeconds)
{
    tempFsms.clear();
    for (const auto& [key, fsm] : fsms)
        tempFsms.push_back(fsm);
    for (const std::shared_ptr<FsmBase>& fsm : tempFsms)
        if (!fsm->IsDestroyed())
            fsm->Update(elapseSeconds, realElapseSeconds);
    tempFsms.clear();
}

void FsmManager::Shutdown()
{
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

bool FsmManager::Destroy(const TypeNamePair& key)
{
    auto found = fsms.find(key);
    if (found == fsms.end())
        return false;
    std::shared_ptr<FsmBase> fsm = found->second;
    fsm->Shutdown();
    fsms.erase(key);
    return true;
}

bool FsmManager::DestroyFsm(const FsmBase& fsm)
{
    for (const auto& [key, known] : fsms)
        if (known.get() == &fsm)
            return Destroy(TypeNamePair(key));
    return false;
}

void FsmComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    fsmManager = &GameFrameworkEntry::GetModule<FsmManager>();
}
