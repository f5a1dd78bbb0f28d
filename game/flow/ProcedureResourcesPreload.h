#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Registry.h"
#include "game/flow/StepTasks.h"
#include "game/framework/ProcedureBase.h"
#include "game/framework/events/GameEventArgs.h"

// Something that must be there before the map is.
struct PreloadStep {
    Action start;
    StepTasks::IsDone isDone = nullptr; // none: at once
    float longest = 1;                  // seconds; then the start goes on without it
};

// Brings up what the map needs, while the splash shows how far it has come. Features add steps of their own:
//
//     REGISTER(ProcedureResourcesPreload::Steps, 60, Purchase, {[] { GameManager::Purchase().Init(); }})
class ProcedureResourcesPreload : public ProcedureBase {
public:
    static inline Registry<PreloadStep> Steps;
    static DateTime LastLogin(); // as it was before this start

    std::string_view ProcedureName() const override { return "ProcedureResourcesPreload"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    static constexpr float SplashDuration = 7; // seconds, when nothing ends it earlier

    StepTasks tasks;
};
