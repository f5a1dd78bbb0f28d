#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Registration.h"
#include "game/flow/ArrivalHurry.h"
#include "game/flow/ProcessRegistrationContext.h"
#include "game/flow/ProcessType.h"
#include "game/framework/ProcedureBase.h"

// The player arrives on the map: after a moment, everything that is due happens, one after the other. Then the map is
// the player's; or the next level, when somebody cannot wait.
class ProcedureExecuteProcess : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureExecuteProcess"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

    // A form that offers something for some days wants to open by itself on the next arrival. One of them a day does.
    void RegisterActivityPack(const std::string& processName, DateTime endDateTime, int openLevel, int autoPopCount,
                              int priority, ProcedureSkipType skipType, ProcessType processType);
    void UnregisterActivityPack(const std::string& processName) { processDict.erase(processName); }
    static bool ShouldAutoOpenActivityPack(int openLevel, int autoPopCount);

private:
    static void CountArrival(ProcedureSkipType skipType);
    void BeginArrival(ProcedureSkipType skipType);
    bool AnswerTap(ProcedureSkipType skipType, bool leadsIntoLevel); // false: something comes first
    bool HoldsForTooLong(const std::string& step);
    void RegisterProcesses(ProcedureSkipType skipType);
    static void SaveToCloudNowAndThen();
    void End(ProcedureFsm& fsm);

    DynamicProcesses processDict;
    ArrivalHurry hurry;
    int registration = 0; // the task that will do it; 0: done
    Registration clickGate;
    struct Hold {
        std::string step;
        double since = 0;
    } hold; // the step that has kept a tap from the map
};
