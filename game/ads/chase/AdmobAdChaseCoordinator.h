#pragma once

#include "game/ads/chase/AdChaseFallbackAnchor.h"
#include "game/ads/chase/AdChaseLateSource.h"
#include "game/ads/chase/AdmobAdChasePool.h"

#include <array>
#include <deque>
#include <set>

// The chase for the dearest ad of one kind. First a root loads an ad at whatever price there is. Then each of up to
// three stages looks for dearer ones: it loads a window of its price ladder, from the top down to just above the root.
// What comes goes into a pool, and a show takes the best. What was shown is sought again; when the root finds nothing,
// a price that others have seen serves instead.
//
// Times are seconds of real time, -1 for never; prices are dollars for a thousand views.
class AdmobAdChaseCoordinator : public Object {
public:
    using MakeUnit = std::function<ChaseUnitRef()>; // none: there is no such stage
    struct Setup {
        bool isRV = false;
        ChaseUnitRef root;
        MakeUnit makeStage1; // and later roots
        MakeUnit makeStage2;
        MakeUnit makeStage3;
        std::function<AdChaseFallbackAnchor()> readAnchor;
        KvGroupSet primaryGroupSet = KvGroupSet::iLar;
        float ttlSeconds = 7200; // of an ad in the pool
    };
    explicit AdmobAdChaseCoordinator(const Setup& setup);

    void Start();
    void Update(float elapseSeconds, float realElapseSeconds);
    bool TryShow(const std::string& userData, const AdDiagnosticShow& diagnostics = {});
    void Dispose();

    bool HasReadyAd() const { return pool.HasReady(ttlSeconds); }
    int ReadyCandidateCount() const { return pool.Count(); }
    int64_t GetEffectivePriceMicros(); // -1: unknown
    int64_t GetReadyHeadPriceMicrosNoHistory() const;
    void SetDebugBypassStage1Stage2ToStage3(bool bypasses) { bypassesStage1 = bypasses; }
    bool GetDebugBypassStage1Stage2ToStage3() const { return bypassesStage1; }
    void BeginSimulationRoundIfActive() { ++diagnosticRoundId; } // what loads from now on is reported as another round
    void ReportExternalShownPriceUsd(double ecpmUsd);            // of an ad whose network tells it by itself

    // How the chase stands, for whoever looks into it.
    struct StageDiagnostics {
        bool IsStarted = false;
        int TopIndex = -1;
        int BottomIndex = -1;
        int RetryCount = 0;
        int InFlightCount = 0;
    };
    struct ChaseDiagnostics {
        int PoolCount = 0;
        int PoolCapacity = 0;
        double HeadEcpmUsd = -1;
        int TrackingUnits = 0;
        bool IsDisposed = false;
        bool RootActive = false;
        bool HasReadyAd = false;
        bool IsShowing = false;
        std::array<StageDiagnostics, 4> Stages; // by AdChaseStagePriority
        int LastMatchedStage = 0;
        int LastMatchedIndex = -1;
        int LastMatchedAttemptCount = 0;
        int OrphanCount = 0;
        int StaleSubscribedCount = 0; // units that may still tell of a late answer
    };
    ChaseDiagnostics GetDiagnostics() const;

private:
    using Priority = AdChaseStagePriority;
    struct Stage {
        Priority priority = Priority::Root;
        KvGroupSet set = KvGroupSet::iLar;
        MakeUnit make;
        int windowSize = 0;
        int maxRetry = 0;

        bool isStarted = false;
        int top = -1;    // of its window on the ladder
        int bottom = -1; // and the first rung that does not belong to it
        int retryCount = 0;
        float pendingRetryAt = -1;
        float lastRequestAt = -1;
        std::set<const IAdChaseAdUnit*> inFlight;
        AdChaseFallbackAnchor lastRescueAnchor;
        std::string lastRescueDecision;
    };
    struct PriceRecord {
        double ecpm = 0;
        float at = 0;
        const IAdChaseAdUnit* unit = nullptr; // to be compared with

        bool IsUsable() const;
    };
    struct RootPrice {
        PriceRecord record;
        const char* source = "none";
    };
    struct RootLanding {
        double ecpm = 0;
        ChaseUnitRef unit;
    };
    struct RootHandoff {
        int version = 0;
        double anchor = 0;
    };
    struct StaleResult {
        ChaseUnitRef unit;
        AdChaseStaleLoadResult result;
    };

    // --- Units (AdmobAdChaseCoordinator.cpp)
    Stage& StageOf(const IAdChaseAdUnit& unit) { return stages[static_cast<size_t>(PriorityOf(unit))]; }
    Priority PriorityOf(const IAdChaseAdUnit& unit) const;
    bool IsRoot(const IAdChaseAdUnit& unit) const { return root.get() == &unit; }
    ChaseUnitRef Tracked(const IAdChaseAdUnit& unit) const;
    void Takeover(const ChaseUnitRef& unit);
    void Release(const IAdChaseAdUnit& unit);
    void ReleaseInFlight(Stage& stage);
    void ForgetInFlight(const IAdChaseAdUnit& unit);
    void StartTrackedLoad(const ChaseUnitRef& unit, const Action& load, const char* eventName);
    void MakeRoot();
    bool TryLoadRoot(const char* eventName); // false: there is none, or it is loading
    void WhenDiscarded(const ChaseInstanceRef& dropped);
    bool HasReady(const Stage& stage) const { return pool.HasReady(stage.priority, ttlSeconds); }
    int StaleSubscribedCount() const;
    static float Now();

    // --- Windows (ChaseWindows.cpp)
    void HandleUnitLoaded(const AdLoadRevenueInfo& info, IAdChaseAdUnit& unit);
    void HandleUnitTerminalFailure(IAdChaseAdUnit& unit);
    void AddToPool(const ChaseUnitRef& unit, const AdLoadRevenueInfo& info);
    void CancelRetryOf(Stage& stage);
    void HandleRootLanded(double rootEcpm, const ChaseUnitRef& unit);
    void ScheduleRootLanding(const RootLanding& landing);
    void TraceLanding(const RootLanding& landing) const;
    void ConsumeDeferredRootAnchor();
    void TryLaunchOrReanchorStage1(const RootLanding& landing);
    bool KeepsPaidWindow(const RootLanding& landing); // against a landing that is not dearer
    void TryLaunchOrReanchor(Stage& stage, const RootLanding& landing);
    int TopOfWindow(const Stage& stage, double anchorEcpm) const; // -1: there is none
    bool LaunchWindow(Stage& stage, double anchorEcpm, const IAdChaseAdUnit* probe, const char* origin);
    void RelaunchWindow(Stage& stage, const char* eventName);
    void LoadWindow(Stage& stage, const KVGroupInfo& rung, const char* origin);
    void LogChaserMatched(IAdChaseAdUnit& unit);
    bool TrySchedulePendingRetry(const IAdChaseAdUnit& unit);
    void FireDuePendingRetries();
    void LogStop(const char* reason, const IAdChaseAdUnit* unit, Priority stage);

    // --- Shows and prices (ChaseShows.cpp)
    void HandleUnitClosed(IAdChaseAdUnit& unit);
    void ForgetRefused(const IAdChaseAdUnit& unit, const char* reason);
    void RefillAfterClose(const ChaseUnitRef& unit, bool wasRoot, bool hasLanding, bool hasFailed);
    AdDiagnosticShowBinding TellSelection(const AdmobAdChaseInstance& chosen, const AdChasePoolSelectionInfo& others,
                                          AdDiagnosticShow show) const;
    void RememberShownPrice(double ecpmUsd, const char* from);

    // --- Refills (ChaseRefills.cpp)
    void TryExperimentStage1Refill(const ChaseUnitRef& unit);
    void TryRefillConsumedSegment(const ChaseUnitRef& unit);
    void ContinuePaidWindowIfUnready(const IAdChaseAdUnit& unit, bool wasRoot);
    bool IsPaidStage1Unit(const IAdChaseAdUnit& unit) const;
    bool LaunchPaidWindow(double paidEcpm, const RootPrice& rootPrice);
    void TracePaidWindow(const std::string& decision) const;
    static std::string OriginOf(const RootPrice& rootPrice);
    bool IsThrottled(const Stage& stage) const; // it has asked too short a while ago
    RootPrice FindRootPrice() const;
    void SaveRootHandoff(double rootEcpm);
    void TryExecutePaidRootHandoff();
    void EndPaidWindow();
    void TraceRefill(const Stage& stage, const char* decision) const;

    // --- Without a root (ChaseRescue.cpp)
    bool IsRescueGateActive() const;
    void UpdateFallbackAnchorPolling();
    void TryRescueStages(const char* origin);
    void TryRescueStages(const AdChaseFallbackAnchor& anchor, const char* origin);
    const char* RescueSkipReason(const Stage& stage) const; // null: it can be rescued
    void TryRescueStage(Stage& stage, const AdChaseFallbackAnchor& anchor, const char* origin);
    void TraceRescue(Stage& stage, const char* origin, const char* action, const char* reason,
                     const AdChaseFallbackAnchor& anchor);
    void EvaluateNoAnchor();
    void ForgetRescues();

    // --- Answers that come too late (ChaseLateFills.cpp)
    void HandleStaleLoadResult(IAdChaseAdUnit& unit, const AdChaseStaleLoadResult& result);
    void DrainStaleResults();
    void HandleStaleSuccess(const AdChaseStaleLoadResult& result);
    bool TryAdopt(const AdChaseStaleLoadResult& result, const ChaseUnitRef& unit);
    void DestroyLate(const AdChaseStaleLoadResult& result, AdChaseLateOutcome outcome) const;
    void LogLateFill(const AdChaseStaleLoadResult& result, AdChaseLateOutcome outcome) const;
    void MaybeDropOrphan(const ChaseUnitRef& unit);

    // --- Beginning anew (ChaseRestarts.cpp)
    void ScheduleRootProbeRestart();
    void SchedulePoolExhaustedRootProbe(const char* reason);
    void FireDueRootProbeRestart();
    void TryStartNextRoundIfIdle(const char* trigger);
    void ResetProbeRoundState();

    // --- The trace
    const char* AdType() const;
    void Trace(const std::string& event, const std::string& rest) const;
    std::string Fields(const IAdChaseAdUnit* unit, const char* role = nullptr, const std::string& idTail = "") const;
    static std::string IdTail(const IAdChaseAdUnit* unit);
    void TraceDecision(const Stage& stage, const char* action, const char* reason, double rootEcpm,
                       double anchorEcpm = -1) const;
    void TracePaidRoot(const char* action, const char* reason, double rootEcpm, int top, int floor) const;

    const bool isRV;
    const float ttlSeconds;
    const std::function<AdChaseFallbackAnchor()> readAnchor;
    int poolCapacity = 0; // below 1 nothing is chased
    float retryMinIntervalSec = 0;
    std::array<Stage, 4> stages;
    AdmobAdChasePool pool;
    ChaseUnitRef root;
    std::vector<ChaseUnitRef> trackingUnits;
    std::set<ChaseUnitRef> orphanUnits;   // released, but an answer may still come
    std::vector<ChaseUnitRef> updating;   // of this frame; they may let go of each other
    std::vector<ChaseUnitRef> letGo;      // perhaps from inside their own events, so they live until the next frame
    std::deque<StaleResult> staleResults; // wait for the next frame
    bool isDisposed = false;
    bool hasStarted = false;
    bool bypassesStage1 = false;
    bool isAdoptingLateFill = false;
    int diagnosticRoundId = 0;

    // --- What was matched and shown
    int lastMatchedStage = 0;
    int lastMatchedIndex = -1;
    int lastMatchedAttemptCount = 0;
    bool isShowing = false;
    const IAdChaseAdUnit* showingUnit = nullptr;
    std::string showingIdTail;
    std::optional<RootLanding> deferredLanding; // until nothing is shown
    double lastShownRootEcpmUsd = 0;
    PriceRecord lastShown{.ecpm = -1}; // of any stage
    std::pair<std::string_view, int64_t> lastToldPrice;

    // --- Refills
    PriceRecord rootLoad, rootHistLoad, rootHistPaid;
    int rootLandVersion = 0;
    bool isPaidWindow = false; // stage 1 goes by what the last ad was paid
    bool isRejectedBelowReadyTail = false;
    std::optional<RootHandoff> rootHandoff; // follows when the paid window is spent
    int executedHandoffVersion = -1;

    // --- Rescue and restarts
    bool rootMissed = false;
    bool isNoAnchorRecorded = false;
    AdChaseFallbackAnchor lastPolledAnchor;
    float nextAnchorPollAt = -1;
    float rootProbePendingAt = -1;
    float nextIdleRestartAllowedAt = -1;
    float restartBlockedSince = -1;
    float pipelineIdleSince = -1;
    bool poolAddSinceRestart = false;
};
