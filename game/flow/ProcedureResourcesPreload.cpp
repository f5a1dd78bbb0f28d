/*
 * Runs the registered start-up steps behind the splash and goes on to the map preload when they
 * are finished. The steps sit in a static registry that is filled before the procedure is entered.
 * Entering hands them to the task runner, each update drives the runner, and leaving ends it.
 */
#include "game/flow/ProcedureResourcesPreload.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/ModelRegistry.h"
#include "game/flow/ProcedureMapPreload.h"
#include "game/flow/ProcedureSkipType.h"
#include "game/framework/Analytics.h"
#include "game/framework/PerGame.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/sound/SoundComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/SplashLoadingMenuManager.h"

REGISTER_CLASS(ProcedureComponent::Procedures, 30, ProcedureResourcesPreload)

namespace {

PerGame<DateTime> lastLogin;

// Of these, Firebase alone has a test for being done; the others count as done at once. It gives
// no time limit of its own, so the default of 1 second applies, after which the start goes on
// without it.
const Registration steps[] = {
    ProcedureResourcesPreload::Steps.Add(10, "Models", {[] {
                                             for (const auto& model : ModelRegistry::AllModels)
                                                 Guarded(model.name, model.what);
                                         }}),
    ProcedureResourcesPreload::Steps.Add(20, "PlayerData", {[] { GameManager::PlayerData().Init(); }}),
    ProcedureResourcesPreload::Steps.Add(30, "Notification", {[] { GameManager::Notification().Init(); }}),
    ProcedureResourcesPreload::Steps.Add(40, "AppsFlyer", {[] { GameManager::AppsFlyer().Init(); }}),
    ProcedureResourcesPreload::Steps.Add(60, "PreloadSounds", {[] { GameManager::Sound().PreloadSounds(); }}),
    ProcedureResourcesPreload::Steps.Add(100, "Firebase",
                                         {[] { GameManager::Firebase().InitFirebaseApp(); },
                                          [] { return GameManager::Firebase().IsFetchRemoteConfig(); }}),
    ProcedureResourcesPreload::Steps.Add(110, "Objective", {[] { GameManager::Objective().Initialize(); }}),
    ProcedureResourcesPreload::Steps.Add(130, "Task", {[] { GameManager::Task().OnInit(); }}),
    ProcedureResourcesPreload::Steps.Add(1000, "Days", {[] { GameManager::PlayerData().BeginDays(); }}),
};

} // namespace

DateTime ProcedureResourcesPreload::LastLogin()
{
    return *lastLogin;
}

void ProcedureResourcesPreload::OnEnter(ProcedureFsm& fsm)
{
    ProcedureBase::OnEnter(fsm);
    if (auto* splash = GameManager::UI().GetUIForm<SplashLoadingMenuManager>())
        splash->BeginTimedProgress(SplashDuration);
    // Taken before the steps are handed over, so that LastLogin keeps the earlier date even if a
    // step changes the model.
    lastLogin = DateModel::Instance().Data.LastLoginDate;
    tasks.Begin();
    for (const auto& [order, name, step] : Steps)
        tasks.Add(name, step.start, step.isDone, step.longest);
}

void ProcedureResourcesPreload::OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds)
{
    tasks.Update(elapseSeconds, realElapseSeconds);
    if (!tasks.IsFinished())
        return;
    // The data is set before the change of state, so that the map preload can already read it when
    // it is entered.
    fsm.SetData(SkipTypeData, ProcedureSkipType::MenuToMap);
    ChangeState<ProcedureMapPreload>(fsm);
}

void ProcedureResourcesPreload::OnLeave(ProcedureFsm& fsm, bool isShutdown)
{
    // A memory size of zero or less is not recorded, and neither is one on shutdown. The tasks are
    // ended in either case.
    if (const int memory = SystemInfoManager::GetSystemMemory(); memory > 0 && !isShutdown)
        Analytics::Record("DeviceSystemMemory", {{"Size", memory}});
    tasks.End();
    ProcedureBase::OnLeave(fsm, isShutdown);
}
