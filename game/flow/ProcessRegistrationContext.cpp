/*
 * Gathers the processes for one kind of arrival and passes them to the process queue. Plain ones
 * are registered right away, and so are dynamic ones unless they are made to compete. Competitive
 * ones wait as candidates until FinalizeCompetition registers the qualified members of one group,
 * so they must be added before that call. Dynamic processes come from a dictionary owned outside,
 * and taking them empties it.
 */
#include "game/flow/ProcessRegistrationContext.h"

#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"

#include <algorithm>

bool ProcessRegistrationContext::RegisterProcess(const std::string& name, int priority, Action action,
                                                 const std::function<bool()>& shouldRegister)
{
    // Asked once, now, and not again when the process gets its turn. Without a condition the
    // process is registered.
    if (shouldRegister && !shouldRegister()) {
        Log::Debug("RegisterProcess skip {0}", name);
        return false;
    }
    // A plain process of priority 98 enters with 1098 and so goes ahead of a competitive one with
    // 500. The lock is looked up by name whenever the queue asks.
    GameManager::Process().Register(name, priority + ExemptPriorityOffset, std::move(action),
                                    [name] { return LegacyRegistrar::IsLockProcess(name); });
    return true;
}

void ProcessRegistrationContext::RegisterAfter(const std::string& nodeName, const std::string& name, Action startAction,
                                               Action finishAction, std::function<bool()> checkLockFunc)
{
    GameManager::Process().RegisterAfter(nodeName, name, std::move(startAction), std::move(finishAction),
                                         std::move(checkLockFunc));
}

// --- Those that wait for their arrival

std::vector<DynamicProcesses::value_type> ProcessRegistrationContext::TakeDynamicProcesses()
{
    std::vector<DynamicProcesses::value_type> taken;
    // Empties the dictionary in one go, including the entries for other arrivals. The map is
    // sorted by name, so processes of equal priority are queued in the order of their names.
    for (const auto& process : std::exchange(processDict, {}))
        if (process.second.skipType == SkipType)
            taken.push_back(process);
    return taken;
}

void ProcessRegistrationContext::RegisterDynamicProcesses()
{
    // These keep their own priority, without the offset that plain ones get.
    for (const auto& [name, process] : TakeDynamicProcesses())
        GameManager::Process().Register(name, process.priority, process.action, process.checkLock);
}

void ProcessRegistrationContext::RegisterDynamicProcessesAsCompetitive(const std::string& competitionGroup,
                                                                       double competitionRank)
{
    // All of them join the same group with the same rank; their conditions are asked later, in
    // FinalizeCompetition.
    for (const auto& [name, process] : TakeDynamicProcesses())
        RegisterCompetitiveDynamicProcess(name, process.priority, process.action, process.checkLock, competitionGroup,
                                          competitionRank, process.condition);
}

// --- The competition

void ProcessRegistrationContext::RegisterCompetitiveProcess(const std::string& name, int priority, Action action,
                                                            const std::string& competitionGroup, double competitionRank,
                                                            std::function<bool()> condition)
{
    RegisterCompetitiveDynamicProcess(
        name, priority, std::move(action), [name] { return LegacyRegistrar::IsLockProcess(name); }, competitionGroup,
        competitionRank, std::move(condition));
}

void ProcessRegistrationContext::RegisterCompetitiveDynamicProcess(const std::string& name, int priority, Action action,
                                                                   std::function<bool()> checkLock,
                                                                   const std::string& competitionGroup,
                                                                   double competitionRank,
                                                                   std::function<bool()> condition)
{
    candidates.push_back({name, priority, std::move(action), std::move(checkLock), competitionGroup, competitionRank,
                          std::move(condition)});
}

bool ProcessRegistrationContext::FinalizeCompetition()
{
    // With group A at rank 2 and group B at rank 1, B is asked first. If two of its three
    // candidates qualify, both are registered and A is not asked. If none does, A gets its turn.
    for (const std::string& group : GroupsByRank()) {
        // The winners point into candidates, which must stay unchanged until they are registered.
        const std::vector<const Candidate*> winners = Qualified(group);
        for (const Candidate* winner : winners) {
            Log::Info("Competition：竞争胜出 [{0}] {1}", group, winner->name);
            GameManager::Process().Register(winner->name, winner->priority, winner->action, winner->checkLock);
        }
        if (!winners.empty()) {
            // Taking the candidates out leaves the list empty, so a later call does not register
            // them again.
            for (const Candidate& loser : std::exchange(candidates, {}))
                if (loser.group != group)
                    Log::Debug("Competition：竞争落选不注册 [{0}] {1}", loser.group, loser.name);
            return true;
        }
    }
    Log::Info(candidates.empty() ? "Competition：没有竞争候选弹窗" : "Competition：无分组命中，跳过竞争弹窗注册");
    candidates.clear();
    return false;
}

bool ProcessRegistrationContext::FinalizePopCompetition()
{
    Log::Info("PopLimitMenu：没有需要弹出的受限弹窗");
    return false;
}

// By the best of each group; equal ones as they came.
std::vector<std::string> ProcessRegistrationContext::GroupsByRank() const
{
    std::vector<std::pair<double, std::string>> groups;
    for (const Candidate& candidate : candidates) {
        // A group counts with its lowest rank: ranks 3 and 1 in group A make it 1, which puts it
        // before group B with 2.
        const auto known = std::ranges::find(groups, candidate.group, &std::pair<double, std::string>::second);
        if (known == groups.end())
            groups.emplace_back(candidate.rank, candidate.group);
        else
            known->first = std::min(known->first, candidate.rank);
    }
    std::ranges::stable_sort(groups, {}, &std::pair<double, std::string>::first);
    std::vector<std::string> names;
    for (const auto& [rank, name] : groups)
        names.push_back(name);
    return names;
}

std::vector<const ProcessRegistrationContext::Candidate*>
ProcessRegistrationContext::Qualified(const std::string& group) const
{
    std::vector<const Candidate*> qualified;
    for (const Candidate& candidate : candidates) {
        if (candidate.group != group)
            continue;
        // Whether the name is a ProcessType matters just for the wording of this log line, not for
        // the result.
        Log::Info("[BUG-010-DIAG] FinalizeCompetition: evaluating {0} condition for [{1}] {2}",
                  FromText<ProcessType>(candidate.name) ? "STATIC" : "DYNAMIC", group, candidate.name);
        // A candidate without a condition qualifies. Conditions are evaluated here, at the time of
        // the competition, and not when the candidate was added.
        if (candidate.condition && !candidate.condition())
            continue;
        Log::Info("[BUG-010-DIAG] FinalizeCompetition: condition MET for [{0}] {1}", group, candidate.name);
        qualified.push_back(&candidate);
    }
    return qualified;
}
