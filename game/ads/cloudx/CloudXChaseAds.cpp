#include "game/ads/cloudx/CloudXChaseAds.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdChaseLateSource.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdChaseTierPriceFallback.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/cloudx/CloudXChaseAdUnitRegistry.h"
#include "game/ads/cloudx/CloudXChaseShowOwners.h"
#include "game/framework/GameManager.h"
#include "services/ads/CloudX.h"

std::string CloudXChaseAds::CurAdsId() const
{
    const KVGroup& rung = curKVGroup ? curKVGroup : presetGroup;
    return CloudXChaseAdUnitRegistry::GetId(isRV, rung ? rung->Index : -1);
}

CloudXSlotState CloudXChaseAds::State() const
{
    return CloudXChaseCallbackDispatcher::Of(isRV).StateFor(CurAdsId(), *this);
}

void CloudXChaseAds::Trace(const char* event, const std::string& rest) const
{
    KvAdsDebug::Log(Format("[AdChaseTrace] event={0} adType={1} stage=Stage3 adUnitId={2} level={3}{4}", event,
                           AdChasePriceLog::AdType(isRV), CurAdsId(), curKVGroup ? curKVGroup->Index : -1, rest));
}

// --- Loading

void CloudXChaseAds::LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floor)
{
    presetGroup = topGroup;
    curKVGroup.reset();
    floorIndex = floor;
    if (CloudX::Get().IsStarted())
        return Walk(topGroup.Index);
    AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_SdkNotReady", AdChasePriceLog::AdType(isRV));
    Trace("CloudXSdkNotReady", Format(" top={0} floor={1}", topGroup.Index, floor));
    OnTerminalFailure(*this);
}

void CloudXChaseAds::Walk(int from)
{
    constexpr int StuckAfter = 3;
    auto& places = CloudXChaseCallbackDispatcher::Of(isRV);
    for (int i = from; i < floorIndex; ++i) {
        const KVGroup rung = CustomKVManager::GetCustomKVGroupByIndex(isRV, i, GroupSet());
        if (!rung)
            break;
        const std::string id = CloudXChaseAdUnitRegistry::GetId(isRV, i);
        if (id.empty())
            continue;
        if (places.TryBeginLoad(id, *this))
            return Request(*rung);
        if (places.NoteObservedDraining(id) == StuckAfter)
            AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_SlotStuckDraining", AdChasePriceLog::AdType(isRV));
    }
    OnTerminalFailure(*this);
}

void CloudXChaseAds::Request(const KVGroupInfo& rung)
{
    curKVGroup = rung;
    AdUnitBase::LoadAd(nullptr);
    BeginDiagnosticLoad("adchase", "cloudx", "stage3", CurAdsId(),
                        {{"kv_index", rung.Index}, {"target_ecpm", static_cast<double>(rung.TargetEcpm)}});
    Trace("CloudXTierAttempt");
    CloudX::Get().Load(isRV, CurAdsId());
}

void CloudXChaseAds::OnLoadSuccessRouted(double revenueUsd)
{
    RecordDiagnosticLoadStep("sdk_loaded", "success", "", {{"revenue_usd", revenueUsd}});
    isLoad = true;
    const std::string raw = Format("{0:F6}", revenueUsd);
    Trace("CloudXRevenueRaw", " rawRevenueUsd=" + raw);
    AdLoadRevenueInfo info{.PriceUsd = revenueUsd,
                           .Currency = "USD",
                           .Precision = "APPROXIMATE",
                           .RawValue = raw,
                           .HasAdValueString = true,
                           .HasResponseInfo = true};
    AdChaseTierPriceFallback::TryApply(info, curKVGroup);
    OnLoadedWithRevenueInfo(info, *this);
}

void CloudXChaseAds::OnLoadFailedRouted()
{
    RecordDiagnosticLoadStep("sdk_load_failed", "failed", "sdk_load_failed");
    Trace("CloudXTierFailed");
    Degrade("sdk_load_failed");
}

void CloudXChaseAds::OnLoadTimeout()
{
    if (State() != CloudXSlotState::Loading)
        return;
    RecordDiagnosticLoadStep("load_timeout", "failed", "watchdog_timeout");
    AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_LoadTimeout", AdChasePriceLog::AdType(isRV));
    ReleasePlace(AdChaseLateSource::Timeout);
    Degrade("watchdog_timeout");
}

void CloudXChaseAds::Degrade(const char* reason)
{
    const int next = curKVGroup->Index + 1;
    loadAdsTimeOut = -1;
    RecordDiagnosticLoadStep("waterfall_degraded", "continue", reason, {{"next_kv_index", next}});
    Walk(next);
}

// --- Giving up

void CloudXChaseAds::MarkRequestInvalid(const std::string& reason)
{
    if (pendingInvalidReason.empty())
        pendingInvalidReason = reason;
}

void CloudXChaseAds::ReleasePlace(const std::string& reason)
{
    const std::string id = CurAdsId();
    const CloudXSlotState state = State();
    CloudXChaseShowOwners::Of(isRV).Unregister(id, *this);
    if (state == CloudXSlotState::Idle)
        return;
    if (state == CloudXSlotState::Loading)
        Trace("Draining", " source=" + reason);
    else
        CloudX::Get().Destroy(isRV, id);
    CloudXChaseCallbackDispatcher::Of(isRV).Abort(id, reason, curKVGroup->Index);
}

void CloudXChaseAds::Dispose()
{
    RecordDiagnosticLoadStep("disposed", "disposed", "unit_dispose");
    if (DiagnosticLoadContext())
        LoadDiagnosticTracker().DisposeLoad(DiagnosticLoadContext()->LoadId, "unit_dispose");
    ReleasePlace(pendingInvalidReason.empty() ? AdChaseLateSource::Disposed : pendingInvalidReason);
    isLoad = false;
    IAdChaseAdUnit::Dispose();
}

// --- Showing

bool CloudXChaseAds::IsLoaded()
{
    return State() == CloudXSlotState::Loaded && CloudX::Get().IsReady(isRV, CurAdsId());
}

bool CloudXChaseAds::Show(const std::string& userData)
{
    if (!IsLoaded())
        return false;
    showUserData = userData;
    isEarned = false;
    const std::string id = CurAdsId();
    CloudXChaseCallbackDispatcher::Of(isRV).MarkShowing(id);
    CloudXChaseShowOwners::Of(isRV).Register(id, *this);
    isLoad = false;
    BeginShow("ShowCloudXAds");
    try {
        CloudX::Get().Show(isRV, id);
    } catch (...) { // nobody has left the game
        GameManager::CurState = "";
        throw;
    }
    return true;
}

void CloudXChaseAds::HandleHidden()
{
    closedViaShowFailed = false;
    RecordDiagnosticShowStep("sdk_closed", "closed");
    CloseDiagnosticShowAttemptOnClose();
    Close();
}

void CloudXChaseAds::HandleShowFailed(const std::string& reason)
{
    closedViaShowFailed = true;
    RecordDiagnosticShowStep("sdk_show_failed", "failed", reason);
    RecordDiagnosticAsyncFallback();
    CloseDiagnosticShowAttempt("show_failed", reason);
    Close();
}

void CloudXChaseAds::Close()
{
    AdsCommon::NotifyFullscreenAdClosed();
    GrantAfterClose();
    ReleasePlace("");
    OnClosedByCoordinator(*this);
}

// Whoever has asked for the ad gets the reward, also when it could not be shown.
void CloudXChaseAds::GrantAfterClose()
{
    constexpr float Pause = 0.4f;
    if (!isRV) {
        if (!showUserData.empty())
            GrantReward(showUserData, Pause);
        return;
    }
    if (closedViaShowFailed && !isEarned)
        KvAdsDebug::Log("[AdChaseTrace] event=RewardGrantedViaShowFailed adType=RV adUnitId=" + CurAdsId());
    GrantReward(showUserData);
    if (isEarned)
        Analytics::Record("Reward_Ads_Complete");
}
