#pragma once

#include "engine/core/Registry.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/ProcedureBase.h"

#include <functional>
#include <memory>
#include <vector>

class FsmManager;

// Owns the procedure machine. The state machine module gives it its frames, before all modules of lower priority.
class ProcedureManager : public GameFrameworkModule {
public:
    int Priority() const override { return -2; }
    void Update(float, float) override {}
    void Shutdown() override;

    void Initialize(FsmManager& fsmManager, ProcedureFsm::States procedures);
    void StartProcedure(std::type_index type) { Machine().Start(type); }
    ProcedureBase* CurrentProcedure() const { return static_cast<ProcedureBase*>(Machine().CurrentState()); }
    float CurrentProcedureTime() const { return Machine().CurrentStateTime(); }
    template <class T> T* GetProcedure() const { return Machine().GetState<T>(); }
    ProcedureBase* GetProcedure(std::type_index type) const
    {
        return static_cast<ProcedureBase*>(Machine().GetState(type));
    }

private:
    ProcedureFsm& Machine() const;
    FsmManager* manager = nullptr;
    ProcedureFsm* machine = nullptr;
};

// GameManager::Procedure(): the stages of the game, from the launch to the map, into levels and back.
class ProcedureComponent : public GameFrameworkComponent {
public:
    ProcedureBase* CurrentProcedure() const { return procedureManager->CurrentProcedure(); }
    float CurrentProcedureTime() const { return procedureManager->CurrentProcedureTime(); }
    template <class T> T* GetProcedure() const { return procedureManager->GetProcedure<T>(); }
    template <class T> bool HasProcedure() const { return GetProcedure<T>(); }
    ProcedureBase* GetProcedure(std::type_index type) const { return procedureManager->GetProcedure(type); }
    bool HasProcedure(std::type_index type) const { return GetProcedure(type); }

    static inline Registry<Maker<ProcedureBase>> Procedures; // of the game flow
    void Begin();                                            // enters the first at the end of this frame

protected:
    void WhenCreated() override;

private:
    Routine EnterFirst();
    ProcedureManager* procedureManager = nullptr;
    FIELDS(ProcedureComponent, GameFrameworkComponent)
};
