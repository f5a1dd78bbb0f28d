#pragma once

#include "game/framework/ProcedureBase.h"

// The first stage: sets up the device, and the language and the sound as the player wants them.
class ProcedureLaunch : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureLaunch"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    static void SetUpDevice();
    static void KeepLanguage();
    static void SetUpSound();
};
