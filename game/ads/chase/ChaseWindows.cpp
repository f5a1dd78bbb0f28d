/*
 * Turns load results into further loads. A priced root sets the anchor from which stages 1 to 3
 * can get windows, ranges of rungs where a lower index is dearer; a root that has no price, or
 * fails, opens the way to rescue. A chaser that loads joins the pool and can end its stage's
 * retry, while one that fails leads to a retry, else to a saved root handoff, else perhaps to a
 * new round. A window is held as its stage's top and bottom, which LaunchWindow writes and
 * RelaunchWindow uses again.
 */
#include "engine/core/Format.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdChaseTierPriceFallback.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

#include <cmath>

// How an ad that has come leads to windows of dearer ones, and what follows when those stay empty.

void AdmobAdChaseCoordinator::HandleUnitLoaded(const AdLoadRevenueInfo& info, IAdChaseAdUnit& loaded)
{
    const ChaseUnitRef unit = Tracked(loaded);
    if (!unit)
        return;
    isRejectedBelowReadyTail = false;
    ForgetInFlight(*unit);
    const bool wasRoot = IsRoot(*unit);
    Stage& stage = StageOf(*unit);
    Trace("UnitLoaded", Fields(unit.get()) + Format(" wasRoot={0} ecpmUsd={1} priceSrc={2}", wasRoot, info.EcpmUsd(),
                                                    AdChaseTierPriceFallback::PriceSrcForTrace(info)));
    if (info.Precision == "UNKNOWN" || info.Precision == "PUBLISHER_PROVIDED")
        AdmobAdChaseAnalytics::LogPrecisionUnknown(AdType(), info.Precision);
    // An ad without a usable price is still pooled, but it neither anchors a window nor counts as
    // a match.
    const bool isPriced = info.HasAdValueString && info.PriceUsd > 0;
    if (!isPriced)
        AdmobAdChaseAnalytics::LogLoadExtrasMissing(AdType(), info.HasResponseInfo);
    // Pooling comes before CancelRetryOf, which asks whether the stage has a ready ad.
    AddToPool(unit, info);
    CancelRetryOf(stage);
    if (isPriced && poolCapacity < 1)
        return LogStop("max_chain", unit.get(), stage.priority);
    ContinuePaidWindowIfUnready(*unit, wasRoot);
    if (wasRoot && isPriced) {
        HandleRootLanded(info.EcpmUsd(), unit);
    } else if (wasRoot) {
        // Set first, because the rescue gate requires it.
        rootMissed = true;
        TryRescueStages("RootMissedRescue");
    } else if (isPriced && stage.isStarted) {
        LogChaserMatched(*unit);
    }
}

void AdmobAdChaseCoordinator::AddToPool(const ChaseUnitRef& unit, const AdLoadRevenueInfo& info)
{
    poolAddSinceRestart = true;
    pool.Add(std::make_shared<AdmobAdChaseInstance>(AdmobAdChaseInstance{.AdUnit = unit,
                                                                         .RevenueInfo = info,
                                                                         .LoadedRealtime = Now(),
                                                                         .StagePriority = PriorityOf(*unit),
                                                                         .LoadContext = unit->DiagnosticLoadContext()}),
             poolCapacity, ttlSeconds);
}

void AdmobAdChaseCoordinator::CancelRetryOf(Stage& stage)
{
    if (stage.priority == Priority::Root || !HasReady(stage))
        return;
    // With a Stage1 ad ready, the saved root price is no longer needed to start a window there.
    if (stage.priority == Priority::Stage1)
        rootHandoff.reset();
    stage.pendingRetryAt = -1;
}

// --- The root has landed

void AdmobAdChaseCoordinator::HandleRootLanded(double rootEcpm, const ChaseUnitRef& unit)
{
    // A zero, negative or non-finite eCPM is kept out of the price records and does not advance
    // the landing version; it is still passed on to the stages.
    if (rootEcpm > 0 && std::isfinite(rootEcpm)) {
        rootLoad = rootHistLoad = {rootEcpm, Now(), unit.get()};
        ++rootLandVersion;
    }
    ScheduleRootLanding({rootEcpm, unit});
}

// Applies a root price to the three stages, or holds it until the show ends. There is one slot, so
// a newer landing replaces an older one, and HandleUnitClosed may replace it with the price the
// shown root earned.
void AdmobAdChaseCoordinator::ScheduleRootLanding(const RootLanding& landing)
{
    rootMissed = false;
    ForgetRescues();
    if (isShowing) {
        deferredLanding = landing;
        return Trace("RootLandedDeferred",
                     Format("adType={0} rootEcpmUsd={1:F4} reason=is_showing", AdType(), landing.ecpm));
    }
    if (!bypassesStage1) {
        // Unlike the other two, Stage1 counts as started even if no window is launched, which is
        // why TraceLanding also looks at its top.
        stages[1].isStarted = true;
        TryLaunchOrReanchorStage1(landing);
    }
    TryLaunchOrReanchor(stages[2], landing);
    TryLaunchOrReanchor(stages[3], landing);

    TraceLanding(landing);
}

void AdmobAdChaseCoordinator::TraceLanding(const RootLanding& landing) const
{
    std::string started, inFlight, windows;
    for (size_t i = 1; i < stages.size(); ++i) {
        const Stage& stage = stages[i];
        started += Format(" s{0}Started={1}", i, KvAdsDebug::Lower(stage.isStarted && (i > 1 || stage.top >= 0)));
        inFlight += Format(" s{0}InFlight={1}", i, stage.inFlight.size());
        windows += Format(" s{0}Top={1} s{0}Bottom={2}", i, stage.top, stage.bottom);
    }
    Trace("RootLandedSummary", Format("adType={0} rootEcpmUsd={1:F4} bypass={2} stage3Factory={3}", AdType(),
                                      landing.ecpm, KvAdsDebug::Lower(bypassesStage1), stages[3].make ? "on" : "off") +
                                   started + inFlight + windows);
}

void AdmobAdChaseCoordinator::ConsumeDeferredRootAnchor()
{
    if (!deferredLanding || isShowing)
        return;
    const RootLanding landing = *std::exchange(deferredLanding, std::nullopt);
    ScheduleRootLanding(landing);
}

void AdmobAdChaseCoordinator::TryLaunchOrReanchorStage1(const RootLanding& landing)
{
    Stage& stage = stages[1];
    if (HasReady(stage)) {
        rootHandoff.reset();
        stage.pendingRetryAt = -1;
        return TraceDecision(stage, "skip", "has_ready", landing.ecpm);
    }
    // A paid window waiting for its retry has nothing in flight, yet is still busy.
    const bool isPaidWindowBusy = isPaidWindow && (!stage.inFlight.empty() || stage.pendingRetryAt >= 0);
    if (isPaidWindowBusy && KeepsPaidWindow(landing))
        return;
    // After a root shown at 5, one landing at 3 leaves running loads alone; with nothing in flight
    // the window is anchored at 5.
    if (!isPaidWindowBusy && landing.ecpm < lastShownRootEcpmUsd && !stage.inFlight.empty())
        return TraceDecision(stage, "skip", "floor_protect", landing.ecpm);
    const double anchor = std::max(landing.ecpm, lastShownRootEcpmUsd);
    ReleaseInFlight(stage);
    stage.retryCount = 0;
    stage.pendingRetryAt = -1;
    const bool isLaunched = LaunchWindow(stage, anchor, landing.unit.get(), "WaterfallContinued");
    if (isLaunched)
        EndPaidWindow();
    TraceDecision(stage, isLaunched ? "launch" : "skip", isLaunched ? "ok" : "kv_top", landing.ecpm, anchor);
}

// Compares the paid window with the one this landing would get. Suppose the paid top is 4 and the
// window size 3: a floor of 8 gives top 5, no dearer, so the window stays and the landing price is
// saved as a handoff; a floor of 6 gives top 3, so the caller goes on to relaunch. With no valid
// top the window stays as well, and an older handoff is dropped.
bool AdmobAdChaseCoordinator::KeepsPaidWindow(const RootLanding& landing)
{
    const Stage& stage = stages[1];
    const int top = TopOfWindow(stage, std::max(landing.ecpm, lastShownRootEcpmUsd));
    if (top < 0) {
        rootHandoff.reset();
        TracePaidRoot("paid_inflight_preserved", "no_valid_window", landing.ecpm, stage.top, stage.bottom);
        return true;
    }
    if (top >= stage.top) {
        SaveRootHandoff(landing.ecpm);
        TracePaidRoot("paid_inflight_preserved", "same_or_cheaper", landing.ecpm, stage.top, stage.bottom);
        return true;
    }
    EndPaidWindow();
    TracePaidRoot("paid_reanchored", "more_expensive", landing.ecpm, top, -1);
    return false;
}

void AdmobAdChaseCoordinator::TryLaunchOrReanchor(Stage& stage, const RootLanding& landing)
{
    if (!stage.make)
        return TraceDecision(stage, "skip", "factory_null", landing.ecpm);
    if (HasReady(stage)) {
        stage.pendingRetryAt = -1;
        return TraceDecision(stage, "skip", "has_ready", landing.ecpm);
    }
    if (landing.ecpm < lastShownRootEcpmUsd && !stage.inFlight.empty())
        return TraceDecision(stage, "skip", "floor_protect", landing.ecpm);
    const double anchor = std::max(landing.ecpm, lastShownRootEcpmUsd);
    // LaunchWindow leaves top alone when it fails, so the old range has to be wiped here.
    stage.top = -1;
    ReleaseInFlight(stage);
    stage.retryCount = 0;
    stage.pendingRetryAt = -1;
    // False after a failed launch, which bars retries for the stage.
    stage.isStarted = LaunchWindow(stage, anchor, landing.unit.get(), "WaterfallContinued");
    TraceDecision(stage, stage.isStarted ? "launch" : "skip", stage.isStarted ? "ok" : "kv_top", landing.ecpm, anchor);
}

// --- A window

int AdmobAdChaseCoordinator::TopOfWindow(const Stage& stage, double anchorEcpm) const
{
    // The floor is the anchor's place on the stage's ladder, and the window reaches up to
    // windowSize rungs above it in price. Floor 10 with size 4 gives 6; floor 2 gives 0 by the
    // clamp; floor 0 gives -1, as no dearer rung exists.
    const int floor = CustomKVManager::LocateLoadEcpmIndex(isRV, anchorEcpm, stage.set);
    return stage.windowSize > 0 && floor > 0 ? std::max(0, floor - stage.windowSize) : -1;
}

bool AdmobAdChaseCoordinator::LaunchWindow(Stage& stage, double anchorEcpm, const IAdChaseAdUnit* probe,
                                           const char* origin)
{
    stage.bottom = CustomKVManager::LocateLoadEcpmIndex(isRV, anchorEcpm, stage.set);
    const int top = TopOfWindow(stage, anchorEcpm);
    if (top >= 0)
        stage.top = top;
    const KVGroup rung = CustomKVManager::GetCustomKVGroupByIndex(isRV, top, stage.set);
    if (rung)
        LoadWindow(stage, *rung, origin);
    else
        LogStop("kv_top", probe, stage.priority);
    return rung.has_value();
}

// Repeats the stored range without a new anchor; a missing rung or bottom makes it do nothing.
void AdmobAdChaseCoordinator::RelaunchWindow(Stage& stage, const char* eventName)
{
    const KVGroup rung = CustomKVManager::GetCustomKVGroupByIndex(isRV, stage.top, stage.set);
    if (rung && stage.bottom >= 0)
        LoadWindow(stage, *rung, eventName);
}

void AdmobAdChaseCoordinator::LoadWindow(Stage& stage, const KVGroupInfo& rung, const char* origin)
{
    const ChaseUnitRef unit = stage.make();
    Takeover(unit);
    AdmobAdChaseAnalytics::LogLaunched(AdType(), AdmobAdChaseAnalytics::StageLabel(stage.priority),
                                       static_cast<double>(rung.TargetEcpm), rung.Index, 0, origin, stage.retryCount);
    // The lambda holds references to unit and rung, so it has to run before this method returns;
    // bottom is copied.
    StartTrackedLoad(
        unit, [&unit, &rung, bottom = stage.bottom] { unit->LoadAdWithWaterfall(rung, bottom); }, origin);
}

void AdmobAdChaseCoordinator::LogChaserMatched(IAdChaseAdUnit& unit)
{
    const KVGroup rung = unit.CurKVGroup();
    if (isAdoptingLateFill || !rung)
        return;
    const Stage& stage = StageOf(unit);
    const char* label = AdmobAdChaseAnalytics::StageLabel(stage.priority);
    const std::string origin = unit.AdChaseLaunchOrigin.empty() ? "unknown" : unit.AdChaseLaunchOrigin;
    lastMatchedStage = static_cast<int>(stage.priority);
    lastMatchedIndex = rung->Index;
    // Adds the rungs tried in this pass to one full window for each retry. With top 4, bottom 7,
    // index 5 and one retry this is 2 + 3 = 5.
    lastMatchedAttemptCount = rung->Index - stage.top + 1 + (stage.bottom - stage.top) * stage.retryCount;
    const auto target = static_cast<double>(rung->TargetEcpm);
    AdmobAdChaseAnalytics::LogChaserMatched(AdType(), label, rung->Index, target, lastMatchedAttemptCount, origin);
    Trace("ChaserMatched", Fields(&unit) + Format(" stage={0} matchedIndex={1} matchedEcpm={2:F4} attemptCount={3} "
                                                  "origin={4}",
                                                  label, rung->Index, target, lastMatchedAttemptCount, origin));
}

// --- When it stays empty

void AdmobAdChaseCoordinator::HandleUnitTerminalFailure(IAdChaseAdUnit& failed)
{
    const ChaseUnitRef unit = Tracked(failed);
    if (!unit)
        return;
    ForgetInFlight(*unit);
    LogStop("terminal_failure", unit.get(), PriorityOf(*unit));
    pool.Remove(*unit);
    if (IsRoot(*unit)) {
        root = nullptr;
        Release(*unit);
        ScheduleRootProbeRestart();
        rootMissed = true;
        return TryRescueStages("RootMissedRescue");
    }
    // Decided before Release, while the unit is still tracked.
    const bool triesAgain = TrySchedulePendingRetry(*unit);
    Release(*unit);
    if (triesAgain)
        return;
    TryExecutePaidRootHandoff();
    // A handoff that is still saved has a claim on Stage1, so no new round begins.
    if (!rootHandoff)
        TryStartNextRoundIfIdle("terminal");
}

bool AdmobAdChaseCoordinator::TrySchedulePendingRetry(const IAdChaseAdUnit& unit)
{
    Stage& stage = StageOf(unit);
    // During a show only a paid Stage1 unit may book a retry.
    if ((isShowing && !IsPaidStage1Unit(unit)) || !stage.isStarted || !stage.make)
        return false;
    if (HasReady(stage))
        stage.pendingRetryAt = -1;
    if (HasReady(stage) || stage.retryCount >= stage.maxRetry)
        return false;
    // Counted from the request, not from the failure. With an interval of 30, a request at 100
    // that fails at 112 is retried at 130; if it fails at 140 the retry is due at once.
    stage.pendingRetryAt = stage.lastRequestAt + retryMinIntervalSec;
    Trace("RetryScheduled",
          Fields(&unit) + Format(" stage={0} retryCount={1}/{2} intervalSec={3} scheduledInSec={4:F2}",
                                 static_cast<int>(stage.priority), stage.retryCount, stage.maxRetry,
                                 static_cast<double>(retryMinIntervalSec),
                                 static_cast<double>(stage.pendingRetryAt - Now())));
    return true;
}

void AdmobAdChaseCoordinator::FireDuePendingRetries()
{
    for (Stage& stage : stages) {
        const float now = Now();
        // A due time is left standing during a show and is acted on afterwards.
        if (isShowing || !stage.make || stage.pendingRetryAt < 0 || stage.pendingRetryAt > now)
            continue;
        stage.pendingRetryAt = -1;
        if (HasReady(stage))
            continue;
        // Counted on firing, not on booking, so a retry made needless by a ready ad uses up none
        // of maxRetry.
        ++stage.retryCount;
        Trace("RetryFired", Format("adType={0} poolCount={1} time={2:F2} stage={3} retryCount={4}/{5} "
                                   "actualElapsedSec={6:F2}",
                                   AdType(), pool.Count(), static_cast<double>(now), static_cast<int>(stage.priority),
                                   stage.retryCount, stage.maxRetry, static_cast<double>(now - stage.lastRequestAt)));
        RelaunchWindow(stage, "RetryFired");
    }
}

// The unit may be null, as when a rescue finds no rung after the root has gone, so the stage is
// passed separately.
void AdmobAdChaseCoordinator::LogStop(const char* reason, const IAdChaseAdUnit* unit, Priority stage)
{
    AdmobAdChaseAnalytics::LogChainStopped(AdType(), AdmobAdChaseAnalytics::StageLabel(stage), reason, pool.Count(),
                                           pool.GetReadyHeadEcpmUsd(ttlSeconds));
    Trace("ChainStopped", Fields(unit, ToText(stage).c_str()) + " reason=" + reason);
}

// --- The trace

void AdmobAdChaseCoordinator::TraceDecision(const Stage& stage, const char* action, const char* reason, double rootEcpm,
                                            double anchorEcpm) const
{
    // Skips decided before an anchor was chosen carry none, and print -1 rather than the range of
    // an older window.
    const bool isAnchored = anchorEcpm >= 0;
    Trace("StageDecision", Format("adType={0} stage={1} action={2} reason={3} rootEcpmUsd={4:F4}", AdType(),
                                  static_cast<int>(stage.priority), action, reason, rootEcpm) +
                               (isAnchored ? Format(" anchorEcpmUsd={0:F4}", anchorEcpm) : std::string()) +
                               Format(" top={0} bottom={1} inFlight={2}", isAnchored ? stage.top : -1,
                                      isAnchored ? stage.bottom : -1, stage.inFlight.size()));
}

void AdmobAdChaseCoordinator::TracePaidRoot(const char* action, const char* reason, double rootEcpm, int top,
                                            int floor) const
{
    // The floor belongs to the decision, while paidFloor is the bottom the stage holds at this
    // moment; when reanchoring, that is still the old window's.
    Trace("PaidRootDecision", Format("adType={0} action={1} reason={2} rootEcpmUsd={3:F4} top={4} floor={5} "
                                     "paidFloor={6} retry={7}/{8}",
                                     AdType(), action, reason, rootEcpm, top, floor, stages[1].bottom,
                                     stages[1].retryCount, stages[1].maxRetry));
}
