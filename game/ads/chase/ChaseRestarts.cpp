/*
 * Books and fires the two ways back to a loading root. Losing a root, or running out of ads, sets
 * rootProbePendingAt, and FireDueRootProbeRestart acts on it once it is due and no ad is showing.
 * TryStartNextRoundIfIdle yields to a booked probe; otherwise, with an empty pool and no tracked
 * units, it resets the stages, makes a root and starts over, no sooner than retryMinIntervalSec
 * after its last restart.
 */
#include "engine/core/Format.h"
#include "game/ads/chase/AdChaseConsumptionRefreshPolicy.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

// How the chase begins anew: with another root a while after the last one is gone, or, when nothing at all is going on,
// with a whole new round.

namespace {

constexpr float RootProbeRestartDelaySec = 5;

int Milliseconds(float since, float now)
{
    return since < 0 ? 0 : static_cast<int>((now - since) * 1000);
}

} // namespace

void AdmobAdChaseCoordinator::ScheduleRootProbeRestart()
{
    if (isDisposed || poolCapacity < 1)
        return;
    // A repeated call postpones the probe; SchedulePoolExhaustedRootProbe instead leaves an
    // earlier time alone.
    rootProbePendingAt = Now() + RootProbeRestartDelaySec;
    Trace("RootProbeRestartScheduled",
          Format("adType={0} poolCount={1} trackingCount={2} delaySec={3}", AdType(), pool.Count(),
                 trackingUnits.size(), static_cast<double>(RootProbeRestartDelaySec)));
}

void AdmobAdChaseCoordinator::SchedulePoolExhaustedRootProbe(const char* reason)
{
    const float due = Now() + RootProbeRestartDelaySec;
    const bool isRootLoading = root && stages[0].inFlight.contains(root.get());
    // At 100 the due time is 105, so a probe already booked for 103 stays.
    const bool isScheduled = rootProbePendingAt >= 0 && rootProbePendingAt <= due;
    if (!AdChaseConsumptionRefreshPolicy::IsEnabled() || isDisposed || poolCapacity < 1 || pool.Count() > 0 ||
        isRootLoading || isScheduled)
        return;
    rootProbePendingAt = due;
    Trace("RootProbeRestartScheduled", Format("adType={0} reason={1} poolCount={2} delaySec={3}", AdType(), reason,
                                              pool.Count(), static_cast<double>(RootProbeRestartDelaySec)));
}

void AdmobAdChaseCoordinator::FireDueRootProbeRestart()
{
    if (isDisposed || poolCapacity < 1 || isShowing || rootProbePendingAt < 0 || rootProbePendingAt > Now())
        return;
    const bool isNew = !root;
    if (isNew) {
        MakeRoot();
        Trace("RootProbeRestarted", Fields(root.get()) + Format(" trackingCount={0}", trackingUnits.size()));
    }
    // Only a newly made root that did not start loading keeps the due time, so that a later call
    // tries it again.
    if (TryLoadRoot("RootProbeRestarted") || !isNew) { // else it loads already
        rootProbePendingAt = -1;
        return;
    }
    Trace("RootProbeRestartDeferred", Format("adType={0} rootActive={1} inFlight={2} trackingCount={3}", AdType(),
                                             root != nullptr, stages[0].inFlight.size(), trackingUnits.size()));
}

void AdmobAdChaseCoordinator::TryStartNextRoundIfIdle(const char* trigger)
{
    if (isDisposed || poolCapacity < 1 || rootProbePendingAt >= 0)
        return;
    if (pool.Count() > 0 || !trackingUnits.empty()) {
        // Work is still going on, so both waits are counted afresh from the next idle moment.
        restartBlockedSince = pipelineIdleSince = -1;
        return;
    }
    const float now = Now();
    if (pipelineIdleSince < 0)
        pipelineIdleSince = now;
    // With an interval of 30 and a restart at 100, a call at 110 is refused and starts the blocked
    // wait; one at 130 restarts and reports 20000 ms.
    if (nextIdleRestartAllowedAt > now) {
        if (restartBlockedSince < 0)
            restartBlockedSince = now;
        return;
    }
    nextIdleRestartAllowedAt = now + retryMinIntervalSec;
    ResetProbeRoundState();
    MakeRoot();
    // Logged before the waits and poolAddSinceRestart are cleared below, since it reports them.
    AdmobAdChaseAnalytics::LogRoundRestart(AdType(), Milliseconds(restartBlockedSince, now), poolAddSinceRestart,
                                           trigger, diagnosticRoundId, Milliseconds(pipelineIdleSince, now));
    poolAddSinceRestart = false;
    restartBlockedSince = pipelineIdleSince = -1;
    Trace("RootRestarted", Fields(root.get()));
    Start();
}

void AdmobAdChaseCoordinator::ResetProbeRoundState()
{
    for (Stage& stage : stages) {
        stage.isStarted = false;
        stage.top = stage.bottom = -1;
        stage.retryCount = 0;
        stage.pendingRetryAt = stage.lastRequestAt = -1;
        stage.inFlight.clear();
        stage.lastRescueAnchor = {};
        stage.lastRescueDecision.clear();
    }
    isShowing = false;
    lastMatchedStage = lastMatchedAttemptCount = 0;
    lastMatchedIndex = -1;
    deferredLanding.reset();
    // With no floor left from an earlier round, the next landing is anchored at its own price.
    lastShownRootEcpmUsd = 0;
    EndPaidWindow();
    executedHandoffVersion = -1;
}
