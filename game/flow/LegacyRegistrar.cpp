#include "game/flow/LegacyRegistrar.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/DateModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/Introductions.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"

#include <algorithm>
#include <memory>

namespace {

using enum ProcessType;

struct AfterStart {
    ProcessType type;
    int priority;
    bool isForRecentPlayers = false; // who was away for long is spared it
    bool isInvitation = false;       // or a question: it can wait, unless something is owed
};

const AfterStart MenuToMap[] = {
    {SyncServiceDataToLocal, 10001},
    {ShowToMapReward, 10000},
    {CheckDecorationAreaCompleteReward, 50},
    {.type = ShowGoldCollectionStartPanel, .priority = 40, .isInvitation = true},
    {ShowGoldCollectionEndPanel, 39},
    {ShowFarmSudokuEndPanel, 38},
    {.type = ShowFarmSudokuStartPanel, .priority = 37, .isInvitation = true},
    {.type = ShowFarmSudokuLastChancePanel, .priority = 36, .isInvitation = true},
    {.type = ShowFarmSudokuAutoPop, .priority = 35, .isInvitation = true},
    {EntranceFlyObjects, 99},
    {ObjectiveEntranceChange, 98},
    {WelcomeBack, 9999},
    {ShowTilePassEndProcess, 38},
    {PersonRankFinish, 37, true},
    {ShowPkGame, 36, true, true},
    {LavaDungeon, 35, true},
    {ShowBalloonRiseRewardProcess, 34, true},
    {ShowCardSetEndPanel, 33, true},
    {ShowMergeEndProcess, 32, true, true},
    {EndlessChest, 31, true},
    {.type = ShowPiggyBankMenuProcess, .priority = 30, .isInvitation = true},
};

struct AfterLevel {
    ProcessType type;
    int priority;
    bool isFollowUp = false;
};

const AfterLevel GameToMap[] = {
    {SyncServiceDataToLocal, 102, true},
    {ShowGameToMapReward, 101},
    {ShowChangeBgGuide, 5, true},
    {ShowCalendarChallengeGuide, 29, true},
    {ShowObjectiveGuide, 97, true},
    {MapLevelBtnUpdateAnim, 0}, // before or after all others
    {EntranceFlyObjects, 99},
    {ObjectiveEntranceChange, 98},
    {ShowPersonRankChangeName, 21, true},
    {CheckDecorationAreaCompleteReward, 5, true},
    {BackPayCardPack, 100, true},
    {ShowCleanerBotEnd, 19, true},
    {ForceCheckClimbBeanstalk, 6, true},
    {AutoShowTurntable, 4, true},
};

struct Competitor {
    std::string group;
    int rank;
    ProcessComponent::Name process;
    int priority;
};

const Competitor Competitors[] = {
    {"FarmSudoku", 1, ShowFarmSudokuStartPanel, 37},
    {"FarmSudoku", 1, ShowFarmSudokuEndPanel, 38},
    {"FarmSudoku", 1, ShowFarmSudokuLastChancePanel, 36},
    {"FarmSudoku", 1, ShowFarmSudokuAutoPop, 35},
    {"GoldCollection", 1, ShowGoldCollectionStartPanel, 19},
    {"GoldCollection", 1, ShowGoldCollectionEndPanel, 20},
    {"TilePass", 2, ShowTilePassStartMenu, 20},
    {"TilePass", 2, ShowTilePassEndProcess, 24},
    {"PersonRank", 3, PersonRankFinish, 20},
    {"PersonRank", 3, PersonRankStart, 2},
    {"PkGame", 4, ShowPkGame, 1},
    {"LavaDungeon", 5, LavaDungeon, 30},
    {"BalloonRise", 6, ShowBalloonRiseStartMenu, 19},
    {"BalloonRise", 6, ShowBalloonRiseRewardProcess, 20},
    {"CleanerBot", 7, ShowCleanerBotStart, 19},
    {"CardSet", 8, ShowCardSetPreviewPanel, 21},
    {"CardSet", 8, ShowCardSetStartPanel, 21},
    {"CardSet", 8, ShowCardSetCountDownPanel, 22},
    {"CardSet", 8, ShowCardSetEndPanel, 20},
    {"Merge", 9, ShowMergeStartProcess, 25},
    {"Merge", 9, AutoShowMergeProcess, 27},
    {"Merge", 9, ShowMergeEndProcess, 26},
    {"Supersaver", 10, ShowSupersaverProcess, 100},
    {"EndlessChest", 12, EndlessChestAutoOpen, 3},
    {"PiggyBank", 13, ShowPiggyBankMenuProcess, 30},
    {"RemoveAds", 14, ShowRemoveAdsMenuWhenBackToMap, 11},
    {"Rate", 15, ShowRate, 98},
    {"CalendarChallenge", 16, ShowCalendarChallengeMenu, 10},
};

// What to do with the rest of an event that has ended. When there is too much to hear after a start, these wait, and
// come before all invitations.
constexpr ProcessType Questions[] = {ShowFarmSudokuLastChancePanel, ShowMergeEndProcess};
PerGame<bool> areQuestionsPutOff;

bool IsQuestion(const std::string& process)
{
    return std::ranges::find(Questions, process, ToText<ProcessType>) != std::end(Questions);
}

// Whether it speaks up by itself, about something that the player did not ask for.
bool IsPopup(const std::string& process)
{
    return std::ranges::any_of(Competitors, [&](const Competitor& row) { return row.process.text == process; });
}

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
            areQuestionsPutOff = areQuestionsPutOff || IsQuestion(process);
            GameManager::Process().EndProcess(process);
            return;
        }
        *hearsEnough |= isDue();
        play();
    };
}

void Compete(ProcessRegistrationContext& context, const Competitor& row, const ArrivalStep& step)
{
    if (LegacyRegistrar::SparesPopups)
        return;
    if (step.settle)
        Guarded("Arrival", step.settle);
    const std::string& process = row.process.text;
    if (IsOwed(step)) {
        if (context.RegisterProcess(process, row.priority, Play(process, step, context.SkipType),
                                    IsDue(process, step, context.SkipType)))
            LegacyRegistrar::GameToMapHasFollowUpUi = true;
        return;
    }
    const bool isFirst = areQuestionsPutOff && IsQuestion(process);
    context.RegisterCompetitiveProcess(process, row.priority, Play(process, step, context.SkipType),
                                       isFirst ? process : row.group, isFirst ? 0 : row.rank,
                                       IsDue(process, step, context.SkipType));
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
    const auto add = [&](const std::string& process, int priority, bool isInvitation, const ArrivalStep& step) {
        const bool isAdded = context.RegisterProcess(process, priority,
                                                     isInvitation ? InviteAfterStart(process, step, hearsEnough)
                                                                  : Play(process, step, context.SkipType),
                                                     IsDue(process, step, context.SkipType));
        *hearsEnough |= isAdded && (IsOwed(step) || (IsPopup(process) && !isInvitation));
    };
    for (const AfterStart& row : MenuToMap) {
        const std::string& process = ToText(row.type);
        const ArrivalStep* step = ArrivalStep::Find(process);
        if (step && !(row.isForRecentPlayers && wasAway) && !(SparesPopups && IsPopup(process)))
            add(process, row.priority, row.isInvitation, *step);
    }
    for (const auto& [order, process, step] : ArrivalStep::All)
        if (step.afterStart && !SparesPopups)
            add(process, *step.afterStart, step.rank.has_value(), step);
    RegisterGoldBar(context);
    if (!SparesPopups)
        context.RegisterDynamicProcesses();
}

void LegacyRegistrar::RegisterGameToMapProcesses(ProcessRegistrationContext& context)
{
    constexpr int RankOfPacks = 11;
    ResetGameToMapFollowUpUi();
    for (const AfterLevel& row : GameToMap) {
        const std::string& process = ToText(row.type);
        const ArrivalStep* step = ArrivalStep::Find(process);
        if (!step)
            continue;
        if (step->settle)
            Guarded("Arrival", step->settle);
        const int priority = row.type == MapLevelBtnUpdateAnim ? GetLevelBtnUpdateAnimPriority() : row.priority;
        const bool isRegistered = context.RegisterProcess(process, priority, Play(process, *step, context.SkipType),
                                                          IsDue(process, *step, context.SkipType));
        if (isRegistered && row.isFollowUp)
            GameToMapHasFollowUpUi = true;
    }
    for (const Competitor& row : Competitors)
        if (const ArrivalStep* step = ArrivalStep::Find(row.process.text))
            Compete(context, row, *step);
    for (const auto& [order, process, step] : ArrivalStep::All)
        if (step.rank)
            Compete(context, {step.group.empty() ? process : step.group, *step.rank, process, 0}, step);
    if (!SparesPopups)
        context.RegisterDynamicProcessesAsCompetitive("ActivityPack", RankOfPacks);
    const bool hasWinner = context.FinalizeCompetition();
    if (RegisterGoldBar(context) || hasWinner)
        GameToMapHasFollowUpUi = true;
}

// It fills right after what was collected has flown in. True: a reward is due.
bool LegacyRegistrar::RegisterGoldBar(ProcessRegistrationContext& context)
{
    const ArrivalStep* step = ArrivalStep::Find(ShowGoldCollectionReward);
    if (!step)
        return false;
    const std::string& process = ToText(ShowGoldCollectionReward);
    const bool isRewardDue = IsDue(process, *step, context.SkipType)();
    context.RegisterAfter(
        ToText(EntranceFlyObjects), process, [=] { step->Play(process); }, nullptr,
        [isRewardDue] { return isRewardDue; });
    return isRewardDue;
}

int LegacyRegistrar::GetLevelBtnUpdateAnimPriority()
{
    return IsLockProcess(ToText(ShowObjectiveGuide)) || IsLockProcess(ToText(CheckClimbBeanstalk)) ? 1 : 1000;
}

bool LegacyRegistrar::IsLockProcess(const std::string& process)
{
    constexpr ProcessType Flights[] = {ShowGameToMapReward, EntranceFlyObjects, ShowGoldCollectionReward, EndlessChest};
    if (std::ranges::find(Flights, process, ToText<ProcessType>) != std::end(Flights))
        return !GameToMapRewardInterrupt::AllowInterrupt;
    const ArrivalStep* step = ArrivalStep::Find(process);
    return step && step->holdsOffTaps && step->holdsOffTaps();
}

void LegacyRegistrar::ShowDaliyGift()
{
    GameManager::Process().EndProcess(ProcessType::ShowDaliyGift);
}
