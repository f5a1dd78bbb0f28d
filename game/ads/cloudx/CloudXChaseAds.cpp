/*
 * Loads, holds and shows one CloudX ad for the chase. A load goes down the price ladder until the
 * place of some rung accepts the request; a failure or a timeout moves on to the next rung, and a
 * walk that finds no place ends in OnTerminalFailure. The state is not kept here: it is read from
 * the dispatcher by activeAdUnitId and loadEpoch, so these two must change together. Closed and
 * failed shows meet in EndShow, which grants the reward, frees the place and only then tells the
 * chase.
 */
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
    // Before the first request the rung is the one where the walk begins; with neither, -1 yields
    // no place.
    const KVGroup& rung = curKVGroup ? curKVGroup : presetGroup;
    return CloudXChaseAdUnitRegistry::GetId(isRV, rung ? rung->Index : -1);
}

CloudXSlotState CloudXChaseAds::State() const
{
    // Gives Idle also when the place was given up or serves a later request, because the epoch no
    // longer matches.
    return Places().StateOf(activeAdUnitId, loadEpoch);
}

void CloudXChaseAds::Trace(const char* event, const std::string& rest) const
{
    KvAdsDebug::Log(
        Format("[AdChaseTrace] event={0} adType={1} stage=Stage3 {2}", event, AdChasePriceLog::AdType(isRV), rest));
}

void CloudXChaseAds::TraceTier(const char* event) const
{
    Trace(event, Format("adUnitId={0} level={1} epoch={2}", activeAdUnitId, curKVGroup->Index, loadEpoch));
}

// --- Loading

void CloudXChaseAds::LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floor)
{
    presetGroup = topGroup;
    curKVGroup.reset();
    floorIndex = floor;
    // OnTerminalFailure can fire before this method has returned, from here or from within Walk.
    if (CloudX::Get().IsStarted())
        return Walk(topGroup.Index);
    AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_SdkNotReady", AdChasePriceLog::AdType(isRV));
    Trace("CloudXSdkNotReady", Format("top={0} floor={1}", topGroup.Index, floor));
    OnTerminalFailure(*this);
}

void CloudXChaseAds::Walk(int from)
{
    constexpr int StuckAfter = 3;
    // The floor itself is not asked: from 3 with a floor of 5, rungs 3 and 4 are tried. A missing
    // rung ends the walk, while one without a place, or whose place is taken, is only passed over.
    for (int i = from; i < floorIndex; ++i) {
        const KVGroup rung = CustomKVManager::GetCustomKVGroupByIndex(isRV, i, GroupSet());
        if (!rung)
            break;
        const std::string id = CloudXChaseAdUnitRegistry::GetId(isRV, i);
        if (id.empty())
            continue;
        if (const int64_t epoch = Places().TryBeginLoad(id, *this)) {
            activeAdUnitId = id;
            loadEpoch = epoch;
            return Request(*rung);
        }
        // Testing for equality logs a stuck place once for each drain: the third time it is in the
        // way gives 3, the next 4. A place that is taken but does not drain gives 0.
        if (Places().NoteObservedDraining(id) == StuckAfter)
            AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_SlotStuckDraining", AdChasePriceLog::AdType(isRV));
    }
    OnTerminalFailure(*this);
}

void CloudXChaseAds::Request(const KVGroupInfo& rung)
{
    curKVGroup = rung;
    // The LoadAd of this class does nothing, so the one of the base has to be named.
    AdUnitBase::LoadAd(nullptr);
    BeginDiagnosticLoad("adchase", "cloudx", "stage3", activeAdUnitId,
                        {{"kv_index", rung.Index}, {"target_ecpm", static_cast<double>(rung.TargetEcpm)}});
    TraceTier("CloudXTierAttempt");
    CloudX::Get().Load(isRV, activeAdUnitId);
}

void CloudXChaseAds::OnLoadSuccessRouted(double revenueUsd)
{
    RecordDiagnosticLoadStep("sdk_loaded", "success", "", {{"revenue_usd", revenueUsd}});
    isLoad = true;
    // Makes the next IsReady ask the network instead of repeating an answer kept from an earlier
    // ad.
    nextReadyCheckAt = 0;
    const std::string raw = Format("{0:F6}", revenueUsd);
    Trace("CloudXRevenueRaw",
          Format("adUnitId={0} level={1} rawRevenueUsd={2}", activeAdUnitId, curKVGroup->Index, raw));
    AdLoadRevenueInfo info{.PriceUsd = revenueUsd,
                           .Currency = "USD",
                           .Precision = "APPROXIMATE",
                           .RawValue = raw,
                           .HasAdValueString = true,
                           .HasResponseInfo = true};
    // Comes before the event, so that the listeners get the price as the fallback leaves it.
    AdChaseTierPriceFallback::TryApply(info, curKVGroup);
    OnLoadedWithRevenueInfo(info, *this);
}

void CloudXChaseAds::OnLoadFailedRouted()
{
    RecordDiagnosticLoadStep("sdk_load_failed", "failed", "sdk_load_failed");
    TraceTier("CloudXTierFailed");
    Degrade("sdk_load_failed");
}

void CloudXChaseAds::OnLoadTimeout()
{
    // If the answer has come or the place was given up, there is nothing left to time out.
    if (State() != CloudXSlotState::Loading)
        return;
    RecordDiagnosticLoadStep("load_timeout", "failed", "watchdog_timeout");
    AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_LoadTimeout", AdChasePriceLog::AdType(isRV));
    // Drain has to come first, since it names the present place and rung and Degrade may replace
    // both. A timeout on rung 4 leaves that place draining with index 4, while the walk goes on
    // from 5.
    Drain("LoadTimeout", AdChaseLateSource::Timeout);
    Degrade("watchdog_timeout");
}

void CloudXChaseAds::Degrade(const char* reason)
{
    // After rung 4 with a floor of 5, Walk starts at 5, asks for nothing and reports the terminal
    // failure.
    const int next = curKVGroup->Index + 1;
    loadAdsTimeOut = -1;
    RecordDiagnosticLoadStep("waterfall_degraded", "continue", reason, {{"next_kv_index", next}});
    Walk(next);
}

// --- Giving up

// An ad that has grown too old while it waited makes room for another.
void CloudXChaseAds::Update(float elapseSeconds, float realElapseSeconds)
{
    IAdChaseAdUnit::Update(elapseSeconds, realElapseSeconds);
    // Only a Loaded place is looked at, so an ad on the screen, whose place is Showing, does not
    // count as too old.
    if (State() == CloudXSlotState::Loaded && !IsReady(false))
        OnTerminalFailure(*this);
}

void CloudXChaseAds::MarkRequestInvalid(const std::string& reason)
{
    // The first reason is kept; Dispose hands it on if the request is still unanswered then.
    if (pendingInvalidReason.empty())
        pendingInvalidReason = reason;
}

// The place stays taken until the answer has come, for which nobody waits any more.
void CloudXChaseAds::Drain(const char* source, const std::string& reason)
{
    Trace("Draining", Format("adUnitId={0} epoch={1} source={2}", activeAdUnitId, loadEpoch, source));
    // This drops the owner and the epoch, so State gives Idle from here on and the late answer
    // cannot reach this unit.
    Places().Abort(activeAdUnitId, reason, curKVGroup->Index);
}

void CloudXChaseAds::FreePlace()
{
    CloudXChaseShowOwners::Of(isRV).Unregister(activeAdUnitId, *this);
    // After a show EndShow has freed the place already, and another unit may hold it by the time
    // Dispose comes. Stopping here keeps the ad of that unit from being destroyed.
    if (State() == CloudXSlotState::Idle)
        return;
    // A Loaded or Showing place is emptied at once; Abort uses the reason and the index only for a
    // Loading one.
    Places().Abort(activeAdUnitId, "", -1);
    CloudX::Get().Destroy(isRV, activeAdUnitId);
}

void CloudXChaseAds::Dispose()
{
    RecordDiagnosticLoadStep("disposed", "disposed", "unit_dispose");
    if (DiagnosticLoadContext())
        LoadDiagnosticTracker().DisposeLoad(DiagnosticLoadContext()->LoadId, "unit_dispose");
    // An unanswered request must drain before the unit goes: the dispatcher holds a bare pointer
    // to its owner, and a freed place could take the old answer for that of its next request.
    if (State() == CloudXSlotState::Loading)
        Drain("Dispose", pendingInvalidReason.empty() ? AdChaseLateSource::Disposed : pendingInvalidReason);
    else
        FreePlace();
    isLoad = false;
    IAdChaseAdUnit::Dispose();
}

// --- Showing

// The network is asked once a second, and always before a show.
bool CloudXChaseAds::IsReady(bool asksNow)
{
    constexpr float BetweenChecks = 1;
    // The state comes first: a place that is Showing, or that serves another request, is not ready
    // for this unit, whatever the network says of it.
    if (State() != CloudXSlotState::Loaded)
        return false;
    if (asksNow || Now() >= nextReadyCheckAt) {
        nextReadyCheckAt = Now() + BetweenChecks;
        wasReady = CloudX::Get().IsReady(isRV, activeAdUnitId);
    }
    return wasReady;
}

bool CloudXChaseAds::Show(const std::string& userData)
{
    if (!IsLoadedForShow())
        return false;
    showUserData = userData;
    isEarned = false;
    // From here on the unit does not count as ready, so a second Show returns false. The owner is
    // registered before the network is called, since news of the show reaches only a registered
    // one.
    Places().MarkShowing(activeAdUnitId);
    CloudXChaseShowOwners::Of(isRV).Register(activeAdUnitId, *this);
    isLoad = false;
    BeginShow("ShowCloudXAds");
    try {
        CloudX::Get().Show(isRV, activeAdUnitId);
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
    EndShow();
}

void CloudXChaseAds::HandleShowFailed(const std::string& reason)
{
    // Has to be set before EndShow, because GrantAfterClose reads it.
    closedViaShowFailed = true;
    GameManager::CurState = ""; // nobody has left the game
    RecordDiagnosticShowStep("sdk_show_failed", "failed", reason);
    RecordDiagnosticAsyncFallback();
    CloseDiagnosticShowAttempt("show_failed", reason);
    EndShow();
}

void CloudXChaseAds::EndShow()
{
    AdsCommon::NotifyFullscreenAdClosed();
    GrantAfterClose();
    // The place is free before the chase hears of the close, so a load that a listener starts can
    // take it again.
    FreePlace();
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
    // For rewarded ads isEarned does not decide the grant, only whether a completion is recorded.
    GrantReward(showUserData);
    if (isEarned)
        Analytics::Record("Reward_Ads_Complete");
}
