/*
 * Loads and shows one full-screen AdMob ad, rewarded or interstitial, asked for by a price group.
 * After a failure Dispose moves offsetIndex on, and the next load asks with the group that
 * follows. An answer passes through TakeAnswer and queued steps to Keep and HandleAdLoaded; a show
 * ends in EndShow. loadEpoch and currentLoadContext tell the awaited answer from late ones. On its
 * own the unit starts anew after a show, but with IsCoordinatorOwned it reports to the chase and
 * leaves the next move to it.
 */
#include "game/ads/admob/CustomKVAds_Admob.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/admob/AdsEcpmRecorder.h"
#include "game/ads/admob/CustomKVLateAd.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdChaseLateSource.h"
#include "game/ads/chase/AdChaseTierPriceFallback.h"
#include "game/ads/diagnostics/AdPaidRejectReason.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"

namespace {

int IndexOf(const KVGroup& group)
{
    // Logs show -1 for a request that goes out without a group.
    return group ? group->Index : -1;
}

std::string OrNull(const std::string& text)
{
    return text.empty() ? "null" : text;
}

} // namespace

std::string CustomKVAds_Admob::TraceHead(const std::string& event) const
{
    return Format("[AdChaseTrace] event={0} adType={1} stage={2} adUnitId={3} level={4}", event, AdTypeName(),
                  AdChaseStage(), CurAdsId(), IndexOf(curKVGroup));
}

std::string CustomKVAds_Admob::DiagnosticStage() const
{
    const std::string stage = AdChaseStage();
    return stage == "Root" ? "root" : stage == "Stage1" ? "stage1" : stage == "Stage2" ? "stage2" : "na";
}

// An ad that has grown too old while it waited makes room for another.
void CustomKVAds_Admob::Update(float elapseSeconds, float realElapseSeconds)
{
    IAdChaseAdUnit::Update(elapseSeconds, realElapseSeconds);
    if (!ad || !isLoad || ad->CanShow())
        return;
    // A unit led by the chase does not replace its own ad; it reports the loss and waits to be
    // told.
    if (IsCoordinatorOwned)
        OnTerminalFailure(*this);
    else
        StartAnew();
}

// --- Asking for an ad

void CustomKVAds_Admob::LoadAd(const AdsIdList&)
{
    constexpr float LoadSeconds = 65;
    // Raised before any return, so even a call that loads nothing turns an answer still under way
    // into a late one.
    ++loadEpoch;
    if (!IsValid())
        return;
    if (IsLoaded()) {
        KvAdsDebug::Log(Format("[AdChaseTrace] event=LoadSkippedAlreadyLoaded adType={0} stage={1} adUnitId={2}",
                               AdTypeName(), AdChaseStage(), CurAdsId()));
        return;
    }
    // Dispose clears the group. A repeated call without it in between asks for the same group
    // again.
    if (!curKVGroup)
        curKVGroup = ChooseGroup();
    // Only the first step of a descent is noted, so the log of a loaded rewarded ad can show where
    // it began.
    if (offsetIndex == 0 && curKVGroup)
        startIndex = curKVGroup->Index;
    // With a floor set by the chase, each step has 30 seconds unless the remote setting says
    // otherwise; other loads have 65.
    loadAdsTimeOut = IsCoordinatorOwned && waterfallFloorIndex >= 0
                         ? static_cast<float>(RemoteConfig::Double("AdChase_Waterfall_RequestTimeoutSec", 30))
                         : LoadSeconds;
    ReleaseAd();
    const AdRequest request = MakeRequest();
    TraceRequest(request);
    // Zero means that no timing is under way. A second call before the answer keeps the first
    // start, so the logged time covers both.
    if (recordStartLoadTime == 0)
        recordStartLoadTime = Now();
    if (!isRV)
        BeginDiagnosticLoad(IsCoordinatorOwned ? "adchase" : "custom_kv", "admob", DiagnosticStage(), CurAdsId(),
                            {{"kv_index", IndexOf(curKVGroup)},
                             {"target_ecpm", curKVGroup ? static_cast<double>(curKVGroup->TargetEcpm) : -1.0}});
    Request(request);
}

KVGroup CustomKVAds_Admob::ChooseGroup() const
{
    if (presetGroup)
        return CustomKVManager::GetCustomKVGroupByIndex(isRV, presetGroup->Index + offsetIndex, GroupSet());
    if (IsCoordinatorOwned && RootProbeSkipsKvTargeting())
        return std::nullopt;
    return CustomKVManager::GetCustomKVGroup(isRV, offsetIndex, GroupSet());
}

AdRequest CustomKVAds_Admob::MakeRequest() const
{
    AdRequest request{
        .network = "AdMob", .format = isRV ? AdFormat::Rewarded : AdFormat::Interstitial, .unitId = CurAdsId()};
    // Key and value go together; if either is empty, neither is sent.
    if (curKVGroup && !curKVGroup->Key.empty() && !curKVGroup->Value.empty()) {
        request.key = curKVGroup->Key;
        request.value = curKVGroup->Value;
    }
    ApplyAdRequestExtras(request);
    return request;
}

void CustomKVAds_Admob::TraceRequest(const AdRequest& request) const
{
    const std::string target =
        curKVGroup ? Format("{0:0.###}", static_cast<double>(curKVGroup->TargetEcpm)) : std::string("null");
    KvAdsDebug::Log(TraceHead("RequestLaunched") +
                    Format(" currentTargetEcpm={0} kvKey={1} kvValue={2} offsetIndex={3}{4}", target,
                           OrNull(request.key), OrNull(request.value), offsetIndex,
                           AdChaseTraceInfo.empty() ? "" : " | " + AdChaseTraceInfo));
}

void CustomKVAds_Admob::Request(const AdRequest& request)
{
    // The earlier request cannot be called back. Its answer may still come, and the mark sends it
    // down the path for late ones.
    if (currentLoadContext && !currentLoadContext->Resolved)
        currentLoadContext->Invalidate(AdChaseLateSource::Reload);
    // Keeps the group and stage as they are at launch, because curKVGroup may have moved on when
    // the answer comes.
    currentLoadContext = std::make_shared<AdChaseLoadRequestContext>(
        AdChaseLoadRequestContext{.Epoch = loadEpoch, .Group = curKVGroup, .Stage = RequestStage});
    ++pendingSdkRequests;
    FullScreenAd::Load(request,
                       WhileAlive(this, [this, context = currentLoadContext, binding = CaptureDiagnosticLoadBinding()](
                                            const std::shared_ptr<FullScreenAd>& loaded, const AdError& error) {
                           TakeAnswer(context, binding, loaded, error);
                       }));
}

// --- The answer

void CustomKVAds_Admob::TakeAnswer(const RequestContext& context, const AdDiagnosticLoadBinding& binding,
                                   const std::shared_ptr<FullScreenAd>& loaded, const AdError& error)
{
    // A late answer ends here, before it can touch the state of the present load.
    if (!CompleteSdkRequest(*context, loaded))
        return;
    if (!loaded) {
        binding.Record("sdk_load_failed", "failed", "sdk_load_failed",
                       {{"error_code", error.code}, {"error_domain", error.domain}});
        // Two queued steps, as on success, where HandleAdLoaded also comes in the second.
        return Enqueue([this, error] { Enqueue([this, error] { HandleAdFailedToLoad(error); }); });
    }
    binding.Record("sdk_loaded", "success");
    std::optional<AdLoadRevenueInfo> info;
    // The price is read at once, before the ad is kept, so that the queued step can pass it to the
    // chase.
    if (IsCoordinatorOwned) {
        info = ReadRevenue(*loaded, curKVGroup);
        SetAdLoadRevenue(info->RawValue, info->PriceUsd);
    }
    Enqueue([this, loaded, info] {
        isLoad = true;
        Keep(loaded);
        // Queued and not called, so the ad is in place and the chase has its price before the
        // success is recorded.
        Enqueue([this] { HandleAdLoaded(); });
        if (info)
            OnLoadedWithRevenueInfo(*info, *this);
    });
}

// Whether it is the answer that the unit waits for. Another one is handed over to the chase, or dropped.
bool CustomKVAds_Admob::CompleteSdkRequest(AdChaseLoadRequestContext& context,
                                           const std::shared_ptr<FullScreenAd>& loaded)
{
    // Lowers the count once for each request, even if its answer should arrive twice.
    if (!std::exchange(context.Resolved, true))
        --pendingSdkRequests;
    // The request must be unspoiled, of the present epoch and the very one last sent. If it left
    // in epoch 3 and Dispose has since made it 4, its ad is late.
    if (context.InvalidReason.empty() && context.Epoch == loadEpoch && &context == currentLoadContext.get())
        return true;
    context.Invalidate(AdChaseLateSource::Reload);
    KvAdsDebug::Log(Format("[AdChaseTrace] event=LateFillReported adType={0} stage={1} adUnitId={2} level={3} "
                           "source={4} succeeded={5} pending={6} owned={7}",
                           AdTypeName(), AdChaseStage(), CurAdsId(), IndexOf(context.Group), context.InvalidReason,
                           loaded != nullptr, pendingSdkRequests, IsCoordinatorOwned));
    RaiseStaleResult(context, loaded);
    return false;
}

void CustomKVAds_Admob::RaiseStaleResult(const AdChaseLoadRequestContext& context,
                                         const std::shared_ptr<FullScreenAd>& loaded)
{
    // Without a listener, or without the chase to take it over, a late ad is destroyed here
    // because nothing else in this unit keeps it. A late failure carries no ad and is told to
    // whoever listens.
    if (OnStaleLoadResult.IsEmpty() || (loaded && !IsCoordinatorOwned)) {
        if (loaded)
            loaded->Destroy();
        return;
    }
    AdChaseStaleLoadResult result{
        .Group = context.Group, .Stage = context.Stage, .InvalidReason = context.InvalidReason};
    if (loaded) {
        result.Ad = std::make_shared<CustomKVLateAd>(loaded, isRV);
        // Priced by the group of its own request, not by the one the unit asks for now.
        result.Info = ReadRevenue(*loaded, context.Group);
    }
    OnStaleLoadResult(*this, result);
}

AdLoadRevenueInfo CustomKVAds_Admob::ReadRevenue(const FullScreenAd& loaded, const KVGroup& group) const
{
    AdLoadRevenueInfo info = AdmobUtils::BuildLoadRevenueInfo(&loaded.Response());
    AdChaseTierPriceFallback::TryApply(info, group);
    return info;
}

void CustomKVAds_Admob::Keep(const std::shared_ptr<FullScreenAd>& loaded)
{
    ad = loaded;
    // An earlier show must not receive the events of this ad; Show captures a fresh binding.
    showing = AdDiagnosticShowBinding();
    ad->events.Paid = [this](const AdPaid& paid) { HandlePaidEvent(paid); };
    ad->events.Closed = [this] {
        showing.Closed();
        Enqueue([this] { EndShow(); });
    };
    ad->events.Failed = [this](const AdError& error) {
        GameManager::CurState = ""; // nobody has left the game
        showing.Failed(error);
        // A show that fails ends in the same step as one that closes, so the unit does not stay
        // stuck with a used ad.
        Enqueue([this] { EndShow(); });
    };
    Listen(*ad);
}

void CustomKVAds_Admob::HandleAdLoaded()
{
    const float seconds = Now() - recordStartLoadTime;
    KvAdsDebug::Log(TraceHead("SdkLoaded") + Format(" loadTimeSec={0:F2}", static_cast<double>(seconds)) +
                    (isRV ? Format(" startIndex={0}", startIndex) : ""));
    TellLoaded();
    recordStartLoadTime = 0;
}

void CustomKVAds_Admob::TellLoaded()
{
    // isLoad was set in an earlier step, so the ad is already available while its success is being
    // recorded.
    KvAdsDebug::Attempt(Format("[AdChaseTrace] event=LoadSuccessSideEffectFailed adType={0} stage={1} adUnitId={2} "
                               "error=",
                               AdTypeName(), AdChaseStage(), CurAdsId()),
                        [this] { RecordLoadSuccess(); });
}

void CustomKVAds_Admob::HandleAdFailedToLoad(const AdError& error)
{
    KvAdsDebug::Log(TraceHead("SdkLoadFailed") + Format(" offsetIndex={0}", offsetIndex) +
                    (isRV ? " msg=" + OrNull(error.message) : ""));
    DegradeOrTerminal();
}

// --- After a failure

void CustomKVAds_Admob::OnLoadTimeout()
{
    // From here on an answer to this request counts as late, even if it brings an ad.
    MarkRequestInvalid(AdChaseLateSource::Timeout);
    if (!isRV)
        RecordDiagnosticLoadStep("load_timeout", "failed", "watchdog_timeout");
    // Only a descent led by the chase with a floor steps down here. For the others the base class
    // handles the timeout.
    if (!IsCoordinatorOwned || waterfallFloorIndex < 0)
        return IAdChaseAdUnit::OnLoadTimeout();
    Analytics::Record("Ad_Time_Out");
    DegradeOrTerminal();
}

void CustomKVAds_Admob::DegradeOrTerminal()
{
    // Must come before CanDegrade: it moves offsetIndex on, so the question below is about the
    // next group and not the one that failed.
    Dispose();
    recordStartLoadTime = 0;
    if (!CanDegrade())
        return OnTerminalFailure(*this);
    if (!isRV)
        RecordDiagnosticLoadStep("waterfall_degraded", "continue", "load_failed");
    ReloadLater(nullptr);
}

bool CustomKVAds_Admob::CanDegrade() const
{
    // On its own the unit tries again without asking whether a group is left.
    if (!IsCoordinatorOwned)
        return true;
    if (presetGroup) {
        const int index = presetGroup->Index + offsetIndex;
        // The floor itself is not asked for. With preset 3 and floor 5, the first failure leads to
        // 4; the second gives 5 and ends the descent. A negative floor sets no limit, but the
        // group must still exist.
        return (waterfallFloorIndex < 0 || index < waterfallFloorIndex) &&
               CustomKVManager::GetCustomKVGroupByIndex(isRV, index, GroupSet());
    }
    // A probe without targeting has no lower step to go to. Otherwise a negative target or an
    // existing next group lets the descent go on.
    return !RootProbeSkipsKvTargeting() &&
           (CustomKVManager::TargetEcpm(isRV) < 0 || CustomKVManager::GetCustomKVGroup(isRV, offsetIndex, GroupSet()));
}

void CustomKVAds_Admob::StartAnew()
{
    Dispose();
    // LoadAd returns early on an invalid unit, so a call from elsewhere cannot cut the pause
    // short. The queued step makes the unit valid again just before it loads.
    SetIsValid(false); // nothing loads meanwhile
    Enqueue(
        [this] {
            SetIsValid(true);
            LoadAd(nullptr);
        },
        AdsDelayLoadTime());
}

void CustomKVAds_Admob::ReleaseAd()
{
    // The member is emptied before Destroy, so a second call finds nothing to release.
    if (const auto released = std::exchange(ad, nullptr))
        released->Destroy();
}

void CustomKVAds_Admob::Dispose()
{
    if (!isRV) {
        RecordDiagnosticLoadStep("disposed", "disposed", "unit_dispose");
        if (DiagnosticLoadContext())
            LoadDiagnosticTracker().DisposeLoad(DiagnosticLoadContext()->LoadId, "unit_dispose");
    }
    // The new epoch and the mark both make an answer still under way late, so it cannot bring a
    // disposed unit back to life.
    ++loadEpoch;
    MarkRequestInvalid(AdChaseLateSource::Disposed);
    showing = AdDiagnosticShowBinding();
    KvAdsDebug::Log(TraceHead("Disposed") + Format(" offsetIndex={0}", offsetIndex));
    isLoad = false;
    // Only a request with a group counts as a step. This has to happen before the group is cleared
    // in the next line.
    if (curKVGroup)
        ++offsetIndex;
    curKVGroup.reset();
    ReleaseAd();
    IAdChaseAdUnit::Dispose();
}

// --- Led by the chase

void CustomKVAds_Admob::ResetForPresetLoad(const KVGroupInfo& group)
{
    presetGroup = group;
    // Otherwise LoadAd would keep the old group and never look at the preset.
    curKVGroup.reset();
    offsetIndex = 0;
}

void CustomKVAds_Admob::LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floorIndex)
{
    ResetForPresetLoad(topGroup);
    // Must be set before LoadAd, which takes the shorter timeout from it.
    waterfallFloorIndex = floorIndex;
    LoadAd(nullptr);
}

void CustomKVAds_Admob::MarkRequestInvalid(const std::string& reason)
{
    if (currentLoadContext && !currentLoadContext->Resolved)
        currentLoadContext->Invalidate(reason);
}

// --- Showing

bool CustomKVAds_Admob::Show(const std::string& tag)
{
    // Cleared even if the show is refused, so a price found here later cannot belong to an earlier
    // show.
    lastImpressionEcpmUsd = 0;
    if (!IsLoaded()) {
        // Counts an interstitial that was loaded but can no longer be shown, apart from one that
        // never came.
        if (!isRV && ad && isLoad)
            Analytics::Record("interstitialAdNoCanShowAd");
        return false;
    }
    KvAdsDebug::Log(TraceHead("ShowRequested"));
    userData = tag;
    BeginShow(isRV ? "ShowRewardAds_Admob" : "ShowSelfInterstitialAds_Admob");
    // Cleared before the ad appears: Update then leaves it alone while it is on screen, and a
    // second Show has nothing loaded to use.
    isLoad = false;
    showing = CaptureDiagnosticShowBinding();
    try {
        ad->Show();
    } catch (...) { // nobody will say that it has closed
        GameManager::CurState = "";
        // No Closed event will lead to EndShow, so the unit has to start anew here. The chase
        // learns of it from the exception.
        if (!IsCoordinatorOwned)
            StartAnew();
        throw;
    }
    return true;
}

void CustomKVAds_Admob::EndShow()
{
    AdsCommon::NotifyFullscreenAdClosed();
    // The reward is dealt with before the unit is cleared by either path below.
    GrantAfterClose();
    if (!IsCoordinatorOwned)
        return StartAnew();
    // Disposed first, so the chase finds the unit free when it is told and may load again at once.
    Dispose();
    OnClosedByCoordinator(*this);
}

// --- Income

void CustomKVAds_Admob::HandlePaidEvent(const AdPaid& paid)
{
    // The raw payment is recorded at once with the binding of this show; the counting is queued.
    showing.Record("paid_raw", "received", "", AdmobUtils::ToExtras(paid));
    Enqueue([this, paid] { CountPaid(paid); });
}

void CustomKVAds_Admob::CountPaid(const AdPaid& paid)
{
    // Millionths for one view become dollars for a thousand: 12000 gives 12.
    const auto ecpm = static_cast<double>(paid.micros) / 1000;
    lastImpressionEcpmUsd = ecpm;
    KvAdsDebug::Log(TraceHead("SdkPaidEvent") + Format(" ecpmUsd={0:F4}", ecpm));
    // The ad may have been released before this queued step runs, and the adapter then stays
    // empty.
    const std::string adapter = ad ? ad->Response().mediationAdapterClassName : "";
    // Stands until Count returns, so a throw in there is recorded as a rejection for that reason.
    // A null from Count means accepted.
    const char* obstacle = AdPaidRejectReason::Exception;
    KvAdsDebug::Attempt("A paid view is not counted: ", [&] { obstacle = Count(paid, adapter); });
    if (obstacle)
        return showing.Record("paid_rejected", "rejected", obstacle);
    showing.Record("paid_accepted", "accepted", "", {{"adapter", adapter}});
    Log::Debug("Handle{0}PaidEvent:{1}", isRV ? "RewardedAd" : "Interstitial", adapter);
}

const char* CustomKVAds_Admob::Count(const AdPaid& paid, const std::string& adapter)
{
    AdmobUtils::RecordLoadPaidDifference(isRV ? AdsType::Reward : AdsType::Interstitial, AdChaseStage(), AdLoadRevenue,
                                         paid, adapter);
    adsPrice = paid.micros;
    // Not native, so the price goes to the ordinary rewarded or interstitial target.
    AdsEcpmRecorder::RecordAdsPrice(paid.micros, isRV, false);
    if (AdmobUtils::IsComplete(paid))
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(static_cast<double>(paid.micros), paid.currency, true);
    // An incomplete payment, another currency or an unknown precision stops here, with the reason
    // for the record.
    if (!AdmobUtils::IsIncome(paid))
        return AdPaidRejectReason::Resolve(paid.precision, paid.micros, paid.currency);
    if (ad)
        AdmobUtils::ReportIncome(isRV ? "RewardedAd" : "InterstitialAd", paid, ad->Response().id, adapter);
    // The value is in dollars for this one view: 12000 millionths are told as 0.012.
    if (curKVGroup)
        Analytics::Record(isRV ? "Rewarded_KV_Ads_Paid" : "Interstitial_KV_Ads_Paid",
                          {{"Index", curKVGroup->Index}, {"Value", static_cast<double>(paid.micros) / 1'000'000}});
    // Without the ad there is no response id, so the income report was left out and the view is
    // recorded as rejected.
    return ad ? nullptr : AdPaidRejectReason::MissingAdObject;
}
