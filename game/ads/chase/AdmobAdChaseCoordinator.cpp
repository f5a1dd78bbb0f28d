/*
 * Runs the chase for one ad type: it owns a root unit, up to three further stages and the pool of
 * ready ads. Takeover subscribes to a unit and tracks it, StartTrackedLoad marks it as in flight
 * in its stage, and Release undoes both. Update, once a frame, works through late results, the
 * pool, due retries and the units themselves. A released unit that still awaits an answer stays
 * behind as an orphan, subscribed only for late results, even after Dispose.
 */
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

#include "game/ads/admob/InterstitialAds_CustomKV_AdMob.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/admob/RewardAds_CustomKV_Admob.h"
#include "game/ads/chase/AdChaseConsumptionRefreshPolicy.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/cloudx/CloudXChaseCallbackBridge.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

namespace {

// Remote values outside 0 to 32 are pulled to the nearer end: 50 becomes 32 and -1 becomes 0. The
// default is 3.
int WindowSize(const char* key)
{
    constexpr int Most = 32;
    return std::clamp(RemoteConfig::Whole(key, 3), 0, Most);
}

} // namespace

AdmobAdChaseCoordinator::AdmobAdChaseCoordinator(const Setup& setup)
    : isRV(setup.isRV), ttlSeconds(setup.ttlSeconds), readAnchor(setup.readAnchor),
      poolCapacity(RemoteConfig::Whole("AdChase_PoolMax", 5)),
      retryMinIntervalSec(static_cast<float>(RemoteConfig::Double("AdChase_Waterfall_RetryMinIntervalSec", 10))),
      pool(setup.isRV, [this](const ChaseInstanceRef& dropped) { WhenDiscarded(dropped); }), root(setup.root)
{
    const MakeUnit makePlain = [this]() -> ChaseUnitRef {
        if (isRV)
            return std::make_shared<RewardAds_CustomKV_Admob>();
        return std::make_shared<InterstitialAds_CustomKV_AdMob>();
    };
    const int retries = RemoteConfig::Whole("AdChase_Waterfall_MaxRetry", 2);
    // The order must follow Priority, as the code reaches the root through stages[0] and stage 1
    // through stages[1]. These two share one retry limit. Stages 2 and 3 have an empty factory
    // when the setup gives none.
    stages = {Stage{.priority = Priority::Root, .maxRetry = retries},
              Stage{.priority = Priority::Stage1,
                    .set = setup.primaryGroupSet,
                    .make = setup.makeStage1 ? setup.makeStage1 : makePlain,
                    .windowSize = WindowSize("AdChase_Waterfall_WindowSize"),
                    .maxRetry = retries},
              Stage{.priority = Priority::Stage2,
                    .set = KvGroupSet::iLar2,
                    .make = setup.makeStage2,
                    .windowSize = WindowSize("AdChase_Waterfall_Stage2_WindowSize"),
                    .maxRetry = RemoteConfig::Whole("AdChase_Waterfall_Stage2_MaxRetry", 1)},
              Stage{.priority = Priority::Stage3,
                    .set = KvGroupSet::CloudX,
                    .make = setup.makeStage3,
                    .windowSize = WindowSize("AdChase_Waterfall_Stage3_WindowSize"),
                    .maxRetry = RemoteConfig::Whole("AdChase_Waterfall_Stage3_MaxRetry", 1)}};
    if (root)
        Takeover(root);
    ++diagnosticRoundId;
    // The bridge is joined only when stage 3 has a factory. It holds a plain pointer to this
    // object, so Dispose must leave it again.
    if (setup.makeStage3)
        CloudXChaseCallbackBridge::RevenuePaidUsd(isRV).Add(
            {this, &AdmobAdChaseCoordinator::ReportExternalShownPriceUsd});
}

float AdmobAdChaseCoordinator::Now()
{
    return static_cast<float>(Clock::Get().RealTimeWithSleep());
}

void AdmobAdChaseCoordinator::Start()
{
    if (isDisposed)
        return;
    hasStarted = true;
    AdChaseConsumptionRefreshPolicy::ResolveOnFirstStart();
    // A time of 0 or more means that a restart of the root is already pending, and -1 means none.
    // No second root is made ahead of it.
    if (!root && rootProbePendingAt >= 0)
        return;
    if (!root)
        MakeRoot();
    if (!HasReadyAd())
        TryLoadRoot("RoundStart");
}

void AdmobAdChaseCoordinator::MakeRoot()
{
    // A later root comes from stage 1's factory, not from the setup, which gave only the first
    // one.
    root = stages[1].make();
    if (root)
        Takeover(root);
    ++diagnosticRoundId;
}

bool AdmobAdChaseCoordinator::TryLoadRoot(const char* eventName)
{
    if (!root || stages[0].inFlight.contains(root.get()))
        return false;
    Trace("RoundStart", Fields(root.get()));
    StartTrackedLoad(
        root, [unit = root] { unit->LoadAd(nullptr); }, eventName);
    return true;
}

void AdmobAdChaseCoordinator::Update(float elapseSeconds, float realElapseSeconds)
{
    if (isDisposed)
        return;
    // Units released since the last update were kept until now, so that one released from within
    // its own callback still returns into a live object.
    letGo.clear();
    AdChaseConsumptionRefreshPolicy::Flush();
    DrainStaleResults();
    pool.Update(ttlSeconds);
    TryExecutePaidRootHandoff();
    if (!rootHandoff)
        TryStartNextRoundIfIdle("update_poll");
    FireDueRootProbeRestart();
    FireDuePendingRetries();
    UpdateFallbackAnchorPolling();
    // A copy, since a unit's update may add or release units and so change trackingUnits under the
    // loop. A unit released midway is still alive here and is updated once more.
    updating = trackingUnits;
    for (const ChaseUnitRef& unit : updating)
        unit->Update(elapseSeconds, realElapseSeconds);
    updating.clear();
}

void AdmobAdChaseCoordinator::Dispose()
{
    // The flag is set before anything else, so Start and Update refuse work from here on and a
    // second Dispose does nothing.
    if (std::exchange(isDisposed, true))
        return;
    CloudXChaseCallbackBridge::RevenuePaidUsd(isRV).Remove(
        {this, &AdmobAdChaseCoordinator::ReportExternalShownPriceUsd});
    // Release erases from trackingUnits, so the loop runs over a copy.
    for (const ChaseUnitRef& unit : std::vector(trackingUnits))
        Release(*unit);
    // The tracked units are already released. Should the pool hand one to WhenDiscarded, Release
    // finds it untracked and returns.
    pool.Clear();
    for (const StaleResult& late : std::exchange(staleResults, {}))
        HandleStaleLoadResult(*late.unit, late.result); // is destroyed by now
    root = nullptr;
    deferredLanding.reset();
    rootProbePendingAt = -1;
    EndPaidWindow();
    rootLoad = rootHistLoad = rootHistPaid = {};
    lastShownRootEcpmUsd = 0;
    for (Stage& stage : stages)
        stage.inFlight.clear();
    hasStarted = rootMissed = false;
    ForgetRescues();
}

// --- Units

AdChaseStagePriority AdmobAdChaseCoordinator::PriorityOf(const IAdChaseAdUnit& unit) const
{
    if (IsRoot(unit))
        return Priority::Root;
    const KvGroupSet set = unit.GroupSet();
    return set == KvGroupSet::CloudX  ? Priority::Stage3
           : set == KvGroupSet::iLar2 ? Priority::Stage2
                                      : Priority::Stage1;
}

// Turns a plain reference into an owning one. Returns null for a unit that was never taken over or
// is already released.
ChaseUnitRef AdmobAdChaseCoordinator::Tracked(const IAdChaseAdUnit& unit) const
{
    const auto found =
        std::ranges::find_if(trackingUnits, [&unit](const ChaseUnitRef& each) { return each.get() == &unit; });
    return found == trackingUnits.end() ? nullptr : *found;
}

void AdmobAdChaseCoordinator::Takeover(const ChaseUnitRef& unit)
{
    unit->IsCoordinatorOwned = true;
    unit->OnLoadedWithRevenueInfo.Add({this, &AdmobAdChaseCoordinator::HandleUnitLoaded});
    unit->OnClosedByCoordinator.Add({this, &AdmobAdChaseCoordinator::HandleUnitClosed});
    unit->OnTerminalFailure.Add({this, &AdmobAdChaseCoordinator::HandleUnitTerminalFailure});
    if (auto* source = dynamic_cast<IAdChaseLateFillSource*>(unit.get()))
        source->OnStaleLoadResult.Add({this, &AdmobAdChaseCoordinator::HandleStaleLoadResult});
    trackingUnits.push_back(unit);
}

void AdmobAdChaseCoordinator::Release(const IAdChaseAdUnit& released)
{
    // This reference keeps the unit alive once it is erased below. It is null for an untracked
    // unit, so a second release does nothing.
    const ChaseUnitRef unit = Tracked(released);
    if (!unit)
        return;
    unit->OnLoadedWithRevenueInfo.Remove({this, &AdmobAdChaseCoordinator::HandleUnitLoaded});
    unit->OnClosedByCoordinator.Remove({this, &AdmobAdChaseCoordinator::HandleUnitClosed});
    unit->OnTerminalFailure.Remove({this, &AdmobAdChaseCoordinator::HandleUnitTerminalFailure});
    std::erase(trackingUnits, unit);
    ForgetInFlight(*unit);
    letGo.push_back(unit);
    if (auto* source = dynamic_cast<IAdChaseLateFillSource*>(unit.get())) {
        // With no request pending nothing can come late, so the last subscription goes. Otherwise
        // orphanUnits keeps the unit alive and subscribed, and a late ad still has a receiver:
        // with one request pending, orphanCount grows by one.
        if (source->PendingSdkRequests() < 1) {
            source->OnStaleLoadResult.Remove({this, &AdmobAdChaseCoordinator::HandleStaleLoadResult});
        } else {
            orphanUnits.insert(unit);
            Trace("OrphanRetained", Format("adType={0} unitRole={1} pending={2} orphanCount={3} time={4:F2}", AdType(),
                                           ToText(PriorityOf(*unit)), source->PendingSdkRequests(), orphanUnits.size(),
                                           static_cast<double>(Now())));
        }
    }
    // Comes last, when the unit is untracked and its three main events are unsubscribed, so
    // nothing that Dispose raises through them arrives here.
    unit->Dispose();
}

// Its window is replaced: what may still come for the old one comes too late.
void AdmobAdChaseCoordinator::ReleaseInFlight(Stage& stage)
{
    // Release calls ForgetInFlight, which erases from this same set. Taking the contents out first
    // keeps the loop valid.
    for (const IAdChaseAdUnit* loading : std::exchange(stage.inFlight, {})) {
        const ChaseUnitRef unit = Tracked(*loading);
        if (auto* request = dynamic_cast<IAdChaseRequestInvalidation*>(unit.get()))
            request->MarkRequestInvalid(AdChaseLateSource::Reanchor);
        if (unit)
            Release(*unit);
    }
}

void AdmobAdChaseCoordinator::ForgetInFlight(const IAdChaseAdUnit& unit)
{
    // Each stage is searched because a unit's stage can change: once WhenDiscarded has reset root,
    // PriorityOf no longer gives Root, yet the unit was entered under stages[0].
    for (Stage& stage : stages)
        stage.inFlight.erase(&unit);
}

void AdmobAdChaseCoordinator::StartTrackedLoad(const ChaseUnitRef& unit, const Action& load, const char* eventName)
{
    Stage& stage = StageOf(*unit);
    const bool isRoot = stage.priority == Priority::Root;
    if (isRoot)
        rootLoad = {};
    // Entered before the load begins, so that an answer arriving during load() already finds it
    // here.
    stage.inFlight.insert(unit.get());
    if (auto* source = dynamic_cast<IAdChaseLateFillSource*>(unit.get()))
        source->RequestStage = stage.priority;
    unit->AdDiagnosticRoundId = diagnosticRoundId;
    const float now = Now();
    // Measured per stage: a last request at 100 and one now at 112.5 give 12.5. It is 0 for the
    // root, and for a stage whose lastRequestAt is still negative.
    const float elapsed = isRoot || stage.lastRequestAt < 0 ? 0 : now - stage.lastRequestAt;
    if (!isRoot)
        stage.lastRequestAt = now;
    unit->AdChaseTraceInfo =
        Format("event={0} adType={1} poolCount={2} time={3:F2} stage={4} retryCount={5}/{6} actualElapsedSec={7:F2}",
               eventName, AdType(), pool.Count(), static_cast<double>(now), static_cast<int>(stage.priority),
               stage.retryCount, stage.maxRetry, static_cast<double>(elapsed));
    unit->AdChaseLaunchOrigin = eventName;
    try {
        load();
    } catch (...) {
        // A unit whose load threw must not stay in flight: TryLoadRoot, for one, refuses a root
        // that it finds in the set.
        ForgetInFlight(*unit);
        throw;
    }
}

void AdmobAdChaseCoordinator::WhenDiscarded(const ChaseInstanceRef& dropped)
{
    const ChaseUnitRef unit = dropped->AdUnit;
    if (dropped->RejectedBelowReadyTail && IsPaidStage1Unit(*unit))
        isRejectedBelowReadyTail = true;
    if (IsRoot(*unit))
        root = nullptr;
    Release(*unit);
}

int AdmobAdChaseCoordinator::StaleSubscribedCount() const
{
    const auto isSource = [](const ChaseUnitRef& unit) { return dynamic_cast<IAdChaseLateFillSource*>(unit.get()); };
    // The two groups do not overlap, as Release erases a unit from trackingUnits before it makes
    // it an orphan.
    return static_cast<int>(std::ranges::count_if(trackingUnits, isSource)) + static_cast<int>(orphanUnits.size());
}

AdmobAdChaseCoordinator::ChaseDiagnostics AdmobAdChaseCoordinator::GetDiagnostics() const
{
    ChaseDiagnostics facts{.PoolCount = pool.Count(),
                           .PoolCapacity = poolCapacity,
                           .HeadEcpmUsd = pool.GetReadyHeadEcpmUsd(ttlSeconds),
                           .TrackingUnits = static_cast<int>(trackingUnits.size()),
                           .IsDisposed = isDisposed,
                           .RootActive = root != nullptr,
                           .HasReadyAd = HasReadyAd(),
                           .IsShowing = isShowing,
                           .LastMatchedStage = lastMatchedStage,
                           .LastMatchedIndex = lastMatchedIndex,
                           .LastMatchedAttemptCount = lastMatchedAttemptCount,
                           .OrphanCount = static_cast<int>(orphanUnits.size()),
                           .StaleSubscribedCount = StaleSubscribedCount()};
    for (size_t i = 0; i < stages.size(); ++i)
        facts.Stages[i] = {stages[i].isStarted, stages[i].top, stages[i].bottom, stages[i].retryCount,
                           static_cast<int>(stages[i].inFlight.size())};
    return facts;
}

// --- The trace

const char* AdmobAdChaseCoordinator::AdType() const
{
    return AdChasePriceLog::AdType(isRV);
}

void AdmobAdChaseCoordinator::Trace(const std::string& event, const std::string& rest) const
{
    KvAdsDebug::Log("[AdChaseTrace] event=" + event + " " + rest);
}

std::string AdmobAdChaseCoordinator::IdTail(const IAdChaseAdUnit* unit)
{
    constexpr size_t Length = 4;
    const std::string id = unit ? unit->CurAdsId() : "";
    return id.size() < Length ? "????" : id.substr(id.size() - Length);
}

std::string AdmobAdChaseCoordinator::Fields(const IAdChaseAdUnit* unit, const char* role,
                                            const std::string& idTail) const
{
    // Without a unit the role falls back to stage 1. A caller that knows better passes role and
    // idTail, which take precedence over what the unit says.
    const std::string own = ToText(unit ? PriorityOf(*unit) : Priority::Stage1);
    return Format("adType={0} unitRole={1} adUnitId={2} poolCount={3} time={4:F2}", AdType(), role ? role : own,
                  idTail.empty() ? IdTail(unit) : idTail, pool.Count(), static_cast<double>(Now()));
}
