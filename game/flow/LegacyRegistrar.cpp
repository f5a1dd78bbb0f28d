#include "game/flow/LegacyRegistrar.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/DateModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/Introductions.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"
#include "game/resources/NetworkUtil.h"

#include <algorithm>
#include <memory>

namespace {

PerGame<bool> areQuestionsPutOff;

bool IsOwed(const ArrivalStep& step)
{
    bool isOwed = false;
    Guarded("Arrival", [&] { isOwed = step.isOwed && step.isOwed(); });
    return isOwed;
}

std::function<bool()> IsDue(const std::string& process, const ArrivalStep& step, ProcedureSkipType arrival)
{
    return [process, &step, arrival] {
        bool isDue = false; // one feature that fails does not keep back the others
        Guarded("Arrival", [&] { isDue = step.IsCalledFor(arrival); });
        return isDue && (IsOwed(step) || Introductions::Instance().IsTurnOf(process));
    };
}

Action Play(const std::string& process, const ArrivalStep& step, ProcedureSkipType arrival)
{
    return [process, &step, isDue = IsDue(process, step, arrival)] {
        if (!isDue()) {
            GameManager::Process().EndProcess(process);
            return;
        }
        Introductions::Instance().Meet(process);
        step.Play(process);
    };
}

// Results are all told. Who hears one, or an invitation, is invited to nothing more before the first level.
Action InviteAfterStart(const std::string& process, const ArrivalStep& step, const std::shared_ptr<bool>& hearsEnough)
{
    constexpr auto Arrival = ProcedureSkipType::MenuToMap;
    return [=, &step, isDue = IsDue(process, step, Arrival), play = Play(process, step, Arrival)] {
        if (*hearsEnough && !IsOwed(step)) {
            areQuestionsPutOff = areQuestionsPutOff || step.isQuestion;
            GameManager::Process().EndProcess(process);
            return;
        }
        *hearsEnough |= isDue();
        play();
    };
}

bool Add(ProcessRegistrationContext& context, const std::string& process, const ArrivalStep& step, int priority,
         Action play)
{
    const bool canCome = step.comesOffline || !NetworkUtil::IsMissing() || IsOwed(step);
    return canCome &&
           context.RegisterProcess(process, priority, std::move(play), IsDue(process, step, context.SkipType));
}

void Compete(ProcessRegistrationContext& context, const std::string& process, const ArrivalStep& step)
{
    if (LegacyRegistrar::SparesPopups)
        return;
    if (step.settle)
        Guarded("Arrival", step.settle);
    const auto isDue = IsDue(process, step, context.SkipType);
    if (IsOwed(step)) {
        if (context.RegisterProcess(process, step.turn, Play(process, step, context.SkipType), isDue))
            LegacyRegistrar::GameToMapHasFollowUpUi = true;
        return;
    }
    const bool isFirst = areQuestionsPutOff && step.isQuestion;
    const std::string& group = isFirst || step.group.empty() ? process : step.group;
    context.RegisterCompetitiveProcess(process, step.turn, Play(process, step, context.SkipType), group,
                                       isFirst ? 0 : *step.rank, isDue);
}

using Steps = std::vector<const Registry<ArrivalStep>::Entry*>;

// Those that have such a place, the highest number first.
Steps StepsBy(std::optional<double> ArrivalStep::*place)
{
    Steps steps;
    for (const auto& step : ArrivalStep::All)
        if (step.what.*place && ArrivalStep::Find(step.name) == &step.what)
            steps.push_back(&step);
    std::ranges::stable_sort(steps, std::greater(), [place](const auto* step) { return *(step->what.*place); });
    return steps;
}

// After the events' managers are there, which know what runs.
REGISTER(ProcedureResourcesPreload::Steps, 140, LongAbsence, {[] {
             if (!LegacyRegistrar::IsLongAbsent(ProcedureResourcesPreload::LastLogin()))
                 return;
             for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
                 Guarded(name + " isLongAbsent cleanup Exception", settle);
         }})

} // namespace

bool LegacyRegistrar::IsLongAbsent(DateTime lastTime)
{
    constexpr double Days = 3;
    return lastTime != Constant::GameConfig::DateTimeMin && (DateTime::Now() - lastTime).TotalDays() > Days;
}

void LegacyRegistrar::Register(ProcessRegistrationContext& context)
{
    Introductions::Instance().Arrive(GameManager::PlayerData().NowLevel());
    if (GameManager::Firebase().IsNeedSyncDataToLocal())
        GameManager::Firebase().SyncServiceDataToLocal();
    else if (context.IsMenuToMap())
        RegisterMenuToMapProcesses(context);
    else if (context.IsGameToMap())
        RegisterGameToMapProcesses(context);
}

void LegacyRegistrar::RegisterMenuToMapProcesses(ProcessRegistrationContext& context)
{
    const bool wasAway = IsLongAbsent(DateModel::Instance().LastLoginDate_WelcomeBack());
    const auto hearsEnough = std::make_shared<bool>(false);
    for (const auto* entry : StepsBy(&ArrivalStep::afterStart)) {
        const auto& [order, process, step] = *entry;
        if ((step.isNewsOfDays && wasAway) || (SparesPopups && (step.rank || step.canWait)))
            continue;
        const bool isAdded =
            Add(context, process, step, static_cast<int>(*step.afterStart),
                step.canWait ? InviteAfterStart(process, step, hearsEnough) : Play(process, step, context.SkipType));
        *hearsEnough |= isAdded && (IsOwed(step) || (step.rank && !step.canWait));
    }
    RegisterFollowers(context);
    if (!SparesPopups)
        context.RegisterDynamicProcesses();
}

void LegacyRegistrar::RegisterGameToMapProcesses(ProcessRegistrationContext& context)
{
    constexpr int RankOfPacks = 11;
    ResetGameToMapFollowUpUi();
    for (const auto* entry : StepsBy(&ArrivalStep::afterLevel)) {
        const auto& [order, process, step] = *entry;
        if (step.settle)
            Guarded("Arrival", step.settle);
        const bool isLevelBtn = process == ToText(ProcessType::MapLevelBtnUpdateAnim);
        const int priority = isLevelBtn ? GetLevelBtnUpdateAnimPriority() : static_cast<int>(*step.afterLevel);
        if (Add(context, process, step, priority, Play(process, step, context.SkipType)))
            GameToMapHasFollowUpUi = GameToMapHasFollowUpUi || !step.isMotion;
    }
    for (const auto* entry : StepsBy(&ArrivalStep::rank))
        Compete(context, entry->name, entry->what);
    if (!SparesPopups)
        context.RegisterDynamicProcessesAsCompetitive("ActivityPack", RankOfPacks);
    const bool hasWinner = context.FinalizeCompetition(), hasLimited = context.FinalizePopCompetition();
    if (RegisterFollowers(context) || hasWinner || hasLimited)
        GameToMapHasFollowUpUi = true;
}

bool LegacyRegistrar::RegisterFollowers(ProcessRegistrationContext& context)
{
    bool isAnyOwed = false;
    for (const auto& [order, process, step] : ArrivalStep::All) {
        if (step.follows.empty() || !IsDue(process, step, context.SkipType)())
            continue;
        const bool isOwed = IsOwed(step);
        const bool holdsOffTaps = isOwed || context.IsMenuToMap(); // only after a level does a tap skip it
        context.RegisterAfter(step.follows, process, Play(process, step, context.SkipType), nullptr,
                              [holdsOffTaps] { return holdsOffTaps; });
        isAnyOwed |= isOwed;
    }
    return isAnyOwed;
}

// It brings its new number first, unless the beanstalk has something to show: then after everything else.
int LegacyRegistrar::GetLevelBtnUpdateAnimPriority()
{
    const std::string& process = ToText(ProcessType::ForceCheckClimbBeanstalk);
    const ArrivalStep* news = ArrivalStep::Find(process);
    return news && IsDue(process, *news, ProcedureSkipType::GameToMap)() ? 1 : 1000;
}

bool LegacyRegistrar::IsLockProcess(const std::string& process)
{
    const ArrivalStep* step = ArrivalStep::Find(process);
    return step && step->holdsOffTaps && step->holdsOffTaps();
}

void LegacyRegistrar::ShowDaliyGift()
{
    GameManager::Process().EndProcess(ProcessType::ShowDaliyGift);
}
