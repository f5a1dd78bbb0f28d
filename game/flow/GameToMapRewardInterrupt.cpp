#include "game/flow/GameToMapRewardInterrupt.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/GameUIComponent.h"

namespace {

Registry<std::function<void()>> snaps;

} // namespace

Registration GameToMapRewardInterrupt::RegisterSnap(const std::string& name, std::function<void()> snap)
{
    return snaps.Add(0, name, std::move(snap));
}

void GameToMapRewardInterrupt::Reset()
{
    ClosePhase();
    SyncGlobalMask();
}

void GameToMapRewardInterrupt::ClosePhase()
{
    AllowInterrupt = false;
    IsInGameToMapPhase = false;
    LegacyRegistrar::ResetGameToMapFollowUpUi();
}

void GameToMapRewardInterrupt::EvaluateAfterRegister()
{
    IsInGameToMapPhase = true;
    AllowInterrupt = !LegacyRegistrar::GameToMapHasFollowUpUi;
    SyncGlobalMask();
    Log::Info("GameToMapRewardInterrupt.AllowInterrupt={0} followUp={1}", *AllowInterrupt,
              *LegacyRegistrar::GameToMapHasFollowUpUi);
    if (AllowInterrupt)
        ForceHideGlobalMask();
}

void GameToMapRewardInterrupt::SyncGlobalMask()
{
    if (GameManager::HasUI())
        GameManager::UI().SetBlockGlobalMaskShow(ShouldBlockGlobalMaskShow());
}

bool GameToMapRewardInterrupt::TryAllowMapClick()
{
    if (!IsInGameToMapPhase || GameManager::Process().Count() == 0)
        return true;
    if (!AllowInterrupt)
        return false;
    Flush();
    return true;
}

void GameToMapRewardInterrupt::Flush()
{
    ProcessComponent& process = GameManager::Process();
    process.SetPause(true); // nothing new begins meanwhile
    Guarded("GameToMapRewardInterrupt.Flush", [&process] {
        GameManager::PlayerData().SyncAllItemData();
        SkipRewards();
        ApplyEntranceFlyData();
        SnapRegisteredEntrances();
        process.UnregisterAll();
        ForceHideGlobalMask();
    });
    Reset();
    process.SetPause(false);
}

void GameToMapRewardInterrupt::SnapRegisteredEntrances()
{
    std::vector<std::function<void()>> all; // one may go while another moves
    for (const auto& snap : snaps)
        all.push_back(snap.what);
    for (const std::function<void()>& snap : all)
        Guarded("GameToMapInterruptSnap failed", snap);
}

void GameToMapRewardInterrupt::ForceHideGlobalMask()
{
    if (!GameManager::HasUI())
        return;
    GameManager::UI().HideUIForm("GlobalMaskPanel");
    if (auto* top = GameManager::UI().GetUIForm<MapTopPanelManager>()) {
        top->OnResume();
        top->EnableMapButtonsNow();
    }
}
