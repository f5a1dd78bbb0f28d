#pragma once

#include "game/framework/Fsm.h"
#include "game/framework/Log.h"

class ProcedureManager;
using ProcedureFsm = Fsm<ProcedureManager>;

// One stage of the game's course, such as launching or playing a level: a state of the procedure machine.
class ProcedureBase : public FsmState<ProcedureManager> {
public:
    virtual std::string_view ProcedureName() const = 0;
    void OnEnter(ProcedureFsm& fsm) override { Log::Info("进入流程：{0}", ProcedureName()); }
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override { Log::Info("离开流程：{0}", ProcedureName()); }
};
