/*
 * Declares the manager that owns the state machines and the component through which the game
 * reaches it. CreateFsm files a machine under the class of its owner and a name, GetFsm finds it
 * by the same pair, and DestroyFsm shuts it down and removes it. The component keeps no machines
 * and passes each call on.
 */
#pragma once

#include "game/framework/Fsm.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/GameFrameworkModule.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

// Keeps all state machines, by the class of their owner and a name, and updates those that run.
class FsmManager : public GameFrameworkModule {
public:
    int Priority() const override { return 1; }
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    int Count() const { return static_cast<int>(fsms.size()); }
    // The pointers are not owned and hold only until their machine is destroyed.
    std::vector<FsmBase*> GetAllFsms() const;

    template <class T> Fsm<T>* GetFsm(const std::string& name = "") const
    {
        // The cast is right because CreateFsm stores an Fsm<T> only under the class T.
        return static_cast<Fsm<T>*>(GetFsm(typeid(T), name));
    }
    template <class T> bool HasFsm(const std::string& name = "") const { return GetFsm<T>(name); }
    FsmBase* GetFsm(std::type_index ownerType, const std::string& name = "") const;
    bool HasFsm(std::type_index ownerType, const std::string& name = "") const { return GetFsm(ownerType, name); }

    // The machine comes back initialised but not running, so the caller still has to call Start.
    // The reference holds until the machine is destroyed or the manager shuts down.
    template <class T> Fsm<T>& CreateFsm(T& owner, typename Fsm<T>::States states, const std::string& name = "")
    {
        // The name is empty by default, so an owner class can have one unnamed machine, and
        // further ones need names of their own, also when they belong to different objects.
        if (HasFsm<T>(name))
            throw std::invalid_argument("Already exist FSM '" + TypeNamePair(typeid(T), name).ToText() + "'.");
        // Stored only once it is complete. If the states are invalid the constructor throws and
        // the map is unchanged, and a state that looks for its machine by name in OnInit does not
        // find it yet.
        auto fsm = std::make_shared<Fsm<T>>(name, owner, std::move(states));
        fsms[{typeid(T), name}] = fsm;
        return *fsm;
    }
    template <class T> bool DestroyFsm(const std::string& name = "") { return DestroyFsm(typeid(T), name); }
    bool DestroyFsm(std::type_index ownerType, const std::string& name = "");
    bool DestroyFsm(const FsmBase& fsm);

private:
    // The class in the key is the T used in the call, not the class the owner was created as, so
    // create and find a machine with the same T.
    std::map<TypeNamePair, std::shared_ptr<FsmBase>> fsms;
    std::vector<std::shared_ptr<FsmBase>> tempFsms; // those of this update, whatever their states create or destroy
};

// GameManager::Fsm(): state machines for whoever needs one.
class FsmComponent : public GameFrameworkComponent {
public:
    int Count() const { return fsmManager->Count(); }
    std::vector<FsmBase*> GetAllFsms() const { return fsmManager->GetAllFsms(); }
    template <class T> Fsm<T>* GetFsm(const std::string& name = "") const { return fsmManager->GetFsm<T>(name); }
    template <class T> bool HasFsm(const std::string& name = "") const { return fsmManager->HasFsm<T>(name); }
    FsmBase* GetFsm(std::type_index owner, const std::string& name = "") const
    {
        return fsmManager->GetFsm(owner, name);
    }
    bool HasFsm(std::type_index owner, const std::string& name = "") const { return fsmManager->HasFsm(owner, name); }
    template <class T> Fsm<T>& CreateFsm(T& owner, typename Fsm<T>::States states, const std::string& name = "")
    {
        return fsmManager->CreateFsm(owner, std::move(states), name);
    }
    template <class T> bool DestroyFsm(const std::string& name = "") { return fsmManager->DestroyFsm<T>(name); }
    bool DestroyFsm(std::type_index owner, const std::string& name = "") { return fsmManager->DestroyFsm(owner, name); }
    bool DestroyFsm(const FsmBase& fsm) { return fsmManager->DestroyFsm(fsm); }

protected:
    void WhenCreated() override;

private:
    // Set in WhenCreated and used without a check, so the component must be created before anyone
    // calls it.
    FsmManager* fsmManager = nullptr;
    FIELDS(FsmComponent, GameFrameworkComponent)
};
