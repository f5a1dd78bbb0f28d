/*
 * Declares the splash procedure, which keeps the shown form and a failure flag so that its update
 * can tell when to move on.
 */
#pragma once

#include "engine/core/Ref.h"
#include "game/framework/ProcedureBase.h"

class SplashLoadingMenuManager;

// The splash, until its logo has played.
class ProcedureMenu : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureMenu"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<SplashLoadingMenuManager> loadingMenuManager;
    bool hasFailed = false;
};
