#pragma once

#include "engine/core/Delegate.h"
#include "game/flow/ProcedureSkipType.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

// Something that a feature wants to show on the next arrival of a kind, such as a pack that is on offer for some days.
struct DynamicProcess {
    ProcedureSkipType skipType = ProcedureSkipType::None;
    int priority = 0;
    Action action;
    std::function<bool()> checkLock;
    std::function<bool()> condition;
};
using DynamicProcesses = std::map<std::string, DynamicProcess>;

// Puts the processes of one arrival into the queue. Plain ones come first. The others compete in groups: only the best
// group with something to show gets in, so that the player meets one feature at a time and no crowd.
class ProcessRegistrationContext {
public:
    ProcessRegistrationContext(ProcedureSkipType skipType, DynamicProcesses& processes)
        : SkipType(skipType), processDict(processes)
    {
    }

    const ProcedureSkipType SkipType;
    bool IsMenuToMap() const { return SkipType == ProcedureSkipType::MenuToMap; }
    bool IsGameToMap() const { return SkipType == ProcedureSkipType::GameToMap; }

    bool RegisterProcess(const std::string& name, int priority, Action action,
                         const std::function<bool()>& shouldRegister = nullptr);
    void RegisterAfter(const std::string& nodeName, const std::string& name, Action startAction, Action finishAction,
                       std::function<bool()> checkLockFunc);
    void RegisterCompetitiveProcess(const std::string& name, int priority, Action action,
                                    const std::string& competitionGroup, double competitionRank,
                                    std::function<bool()> condition = nullptr);
    void RegisterCompetitiveDynamicProcess(const std::string& name, int priority, Action action,
                                           std::function<bool()> checkLock, const std::string& competitionGroup,
                                           double competitionRank, std::function<bool()> condition = nullptr);

    // Those that wait for this arrival; all others are forgotten.
    void RegisterDynamicProcesses();
    void RegisterDynamicProcessesAsCompetitive(const std::string& competitionGroup, double competitionRank);

    bool FinalizeCompetition();    // whether a group has won
    bool FinalizePopCompetition(); // the same for popups whose number is limited, of which there are none

private:
    static constexpr int ExemptPriorityOffset = 1000; // lifts the plain ones above all others

    struct Candidate {
        std::string name;
        int priority;
        Action action;
        std::function<bool()> checkLock;
        std::string group;
        double rank; // the lower wins
        std::function<bool()> condition;
    };
    std::vector<std::string> GroupsByRank() const;
    std::vector<const Candidate*> Qualified(const std::string& group) const;
    std::vector<DynamicProcesses::value_type> TakeDynamicProcesses();

    DynamicProcesses& processDict;
    std::vector<Candidate> candidates;
};
