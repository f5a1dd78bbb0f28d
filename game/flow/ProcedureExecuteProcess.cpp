#include "game/flow/ProcedureExecuteProcess.h"

#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureGame.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/Log.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"

REGISTER_CLASS(ProcedureComponent::Procedures, 60, ProcedureExecuteProcess)

void ProcedureExecuteProcess::OnEnter(ProcedureFsm& fsm)
{
    constexpr float UntilRegistration = 0.4f; // seconds: the map is seen first
    if (UIForm* top = GameManager::UI().GetUIForm("MapTopPanelManager"))
        top->OnPause();
    const auto skipType = fsm.GetData(SkipTypeData).Or(ProcedureSkipType::None);
    CountArrival(skipType);
    registration =
        GameManager::Task().AddDelayTriggerTask(UntilRegistration, [this, skipType] { BeginArrival(skipType); });
    hold = {};
    clickGate = DelayButton::TryAllowClick.Answer([this, skipType](const SceneObject& button) {
        const auto* map = button.GetAbove<MapTopPanelManager>();
        return !map || AnswerTap(skipType, button.IsBelow(map->LevelBtn()));
    });
    ProcedureBase::OnEnter(fsm);
}

void ProcedureExecuteProcess::BeginArrival(ProcedureSkipType skipType)
{
    registration = 0;
    Guarded("The return to the map", [this, skipType] { RegisterProcesses(skipType); });
    Log::Info("[BUG-010-DIAG] ExecuteProcess() about to start — Process.Count={0}, Time={1}",
              GameManager::Process().Count(), DateTime::Now().Format("HH:mm:ss.fff"));
    GameManager::Process().ExecuteProcess();
}

// Somebody is quicker than the arrival. What is due begins at once, and comes first: it would cover what the tap opens.
// Into a level nothing follows, but what the last one has brought is skipped before.
bool ProcedureExecuteProcess::AnswerTap(ProcedureSkipType skipType, bool leadsIntoLevel)
{
    const bool isAfterLevel = skipType == ProcedureSkipType::GameToMap;
    if (leadsIntoLevel && (registration || !isAfterLevel))
        return true;
    if (registration) {
        GameManager::Task().RemoveDelayTriggerTask(registration);
        BeginArrival(skipType);
    }
    const ProcessComponent& steps = GameManager::Process();
    return steps.Count() == 0 || (isAfterLevel && GameToMapRewardInterrupt::TryAllowMapClick()) ||
           HoldsForTooLong(steps.CurrentProcessName());
}

// A step that comes to no end keeps nobody from the map.
bool ProcedureExecuteProcess::HoldsForTooLong(const std::string& step)
{
    constexpr double Patience = 5; // seconds
    const double now = Clock::Get().RealTime();
    if (hold.since == 0 || hold.step != step)
        hold = {step, now};
    return now - hold.since > Patience;
}

void ProcedureExecuteProcess::CountArrival(ProcedureSkipType skipType)
{
    if (skipType == ProcedureSkipType::GameToMap) {
        GameManager::PlayerData().RecordGameToMapCountByDay();
        PiggyBankModel::Instance().RecordGameToMapCountWithFullStatus();
        DateModel& date = DateModel::Instance();
        if (!LegacyRegistrar::IsLongAbsent(date.LastLoginDate_WelcomeBack())) // else a greeting is due
            date.SetLastLoginDate_WelcomeBack(DateTime::Now());
    } else if (skipType == ProcedureSkipType::MenuToMap) {
        GameManager::DataNode().SetData("NowLevel", GameManager::PlayerData().NowLevel());
    }
}

void ProcedureExecuteProcess::RegisterProcesses(ProcedureSkipType skipType)
{
    GameToMapRewardInterrupt::Reset();
    ProcessRegistrationContext context(skipType, processDict);
    LegacyRegistrar::Register(context);
    if (skipType == ProcedureSkipType::GameToMap) {
        SaveToCloudNowAndThen();
        GameToMapRewardInterrupt::EvaluateAfterRegister();
    }
    auto* top = GameManager::UI().GetUIForm<MapTopPanelManager>();
    if (top && !GameToMapRewardInterrupt::AllowInterrupt)
        top->DelayActiveBtn();
}

// After the first return of the day, the fourth, the seventh …
void ProcedureExecuteProcess::SaveToCloudNowAndThen()
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    if (player.GetGameToMapCountByDay() % 3 == 1 && !player.UserID().empty())
        FirebaseServiceUtil::SaveToServiceInOneDoc(nullptr);
}

void ProcedureExecuteProcess::OnUpdate(ProcedureFsm& fsm, float, float)
{
    hurry.Update();
    if (ProcedureUtil::PendingMapToGame) {
        ProcedureUtil::PendingMapToGame = false;
        fsm.SetData(SkipTypeData, ProcedureSkipType::MenuToGame);
        End(fsm);
    } else if (!registration && GameManager::Process().Count() == 0) {
        End(fsm);
    }
}

void ProcedureExecuteProcess::End(ProcedureFsm& fsm)
{
    const auto skipType = fsm.GetData(SkipTypeData).Or(ProcedureSkipType::None);
    fsm.SetData(SkipTypeData, ProcedureSkipType::None);
    GameToMapRewardInterrupt::Reset();
    GameManager::UI().HideUIForm("GlobalMaskPanel");
    if (skipType == ProcedureSkipType::MenuToGame)
        return ChangeState<ProcedureGame>(fsm);
    if (auto* top = GameManager::UI().GetUIForm<MapTopPanelManager>())
        top->EnableMapButtonsNow(); // nothing comes any more that a tap could miss
    ChangeState<ProcedureMap>(fsm);
}

void ProcedureExecuteProcess::OnLeave(ProcedureFsm& fsm, bool isShutdown)
{
    clickGate = {};
    hurry.End();
    if (registration && GameManager::HasTask()) // nothing of the map opens over a level
        GameManager::Task().RemoveDelayTriggerTask(std::exchange(registration, 0));
    ProcedureBase::OnLeave(fsm, isShutdown);
}

// --- Packs

void ProcedureExecuteProcess::RegisterActivityPack(const std::string& processName, DateTime endDateTime, int openLevel,
                                                   int autoPopCount, int priority, ProcedureSkipType skipType,
                                                   ProcessType processType)
{
    if (NetworkUtil::IsMissing())
        return;
    auto isDue = [openLevel, autoPopCount] { return ShouldAutoOpenActivityPack(openLevel, autoPopCount); };
    auto show = [processName, endDateTime, isDue] {
        if (!isDue()) {
            GameManager::Process().EndProcess(processName);
            return;
        }
        PlayerDataComponent& player = GameManager::PlayerData();
        player.RecordTodayActivityPackShowTimes(player.GetTodayActivityPackShowTimes() + 1);
        GameManager::Process().ShowUIForm(processName, processName, endDateTime);
    };
    processDict.try_emplace(processName,
                            DynamicProcess{
                                skipType,
                                priority,
                                show,
                                [processType] { return LegacyRegistrar::IsLockProcess(ToText(processType)); },
                                isDue,
                            });
}

bool ProcedureExecuteProcess::ShouldAutoOpenActivityPack(int openLevel, int autoPopCount)
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    const int level = player.NowLevel(), shown = player.GetTodayActivityPackShowTimes();
    if (level == openLevel || shown > 0)
        return shown < 1;
    return player.GetGameToMapCountByDay() >= autoPopCount && level >= openLevel;
}
