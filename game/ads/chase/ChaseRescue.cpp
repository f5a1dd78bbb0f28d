/*
 * Launches load windows for the non-root stages from an anchor price that readAnchor supplies. A
 * one-second poll and a direct call after a root miss both pass the same gate and end in
 * TryRescueStage, which either launches a window or traces why it did not. The anchor stored on
 * the stage keeps one price from launching it twice in a row, until ForgetRescues clears that
 * memory as a root landing is taken up.
 */
#include "engine/core/Format.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

// When the root has found no price, the stages start from one that other ads have named.

bool AdmobAdChaseCoordinator::IsRescueGateActive() const
{
    return hasStarted && rootMissed && poolCapacity > 0 && !isShowing && !isDisposed && readAnchor;
}

void AdmobAdChaseCoordinator::UpdateFallbackAnchorPolling()
{
    constexpr float PollSeconds = 1;
    if (!IsRescueGateActive()) {
        // Makes the first call after the gate reopens poll at once.
        nextAnchorPollAt = -1;
        return;
    }
    if (nextAnchorPollAt > Now())
        return;
    nextAnchorPollAt = Now() + PollSeconds;
    const AdChaseFallbackAnchor anchor = readAnchor();
    if (std::exchange(lastPolledAnchor, anchor) != anchor && anchor.HasValue())
        Trace("AnchorUpdated", Format("adType={0} anchor={1}", AdType(), anchor.ToText()));
    // Runs even when the anchor is unchanged, because a stage that was in flight or had a retry
    // pending at the last poll may be free now.
    TryRescueStages(anchor, "AnchorUpdatedRescue");
}

void AdmobAdChaseCoordinator::TryRescueStages(const char* origin)
{
    if (IsRescueGateActive())
        TryRescueStages(readAnchor(), origin);
}

void AdmobAdChaseCoordinator::TryRescueStages(const AdChaseFallbackAnchor& anchor, const char* origin)
{
    if (!anchor.HasValue())
        return EvaluateNoAnchor();
    isNoAnchorRecorded = false;
    for (Stage& stage : stages)
        if (stage.priority != Priority::Root)
            TryRescueStage(stage, anchor, origin);
}

// Null means the stage may launch. The anchor is left out of the question, so that
// EvaluateNoAnchor can ask it without having one.
const char* AdmobAdChaseCoordinator::RescueSkipReason(const Stage& stage) const
{
    const bool isFirst = stage.priority == Priority::Stage1;
    return isFirst && bypassesStage1   ? "bypass"
           : isFirst && rootHandoff    ? "paid_handoff"
           : !stage.make               ? "factory_null"
           : HasReady(stage)           ? "has_ready"
           : !stage.inFlight.empty()   ? "in_flight"
           : stage.pendingRetryAt >= 0 ? "pending"
                                       : nullptr;
}

void AdmobAdChaseCoordinator::TryRescueStage(Stage& stage, const AdChaseFallbackAnchor& anchor, const char* origin)
{
    const char* obstacle = RescueSkipReason(stage);
    if (!obstacle && stage.lastRescueAnchor == anchor)
        obstacle = "same_key";
    if (obstacle)
        return TraceRescue(stage, origin, "skip", obstacle, anchor);
    if (stage.priority == Priority::Stage1)
        EndPaidWindow();
    // LaunchWindow writes top only on success, so an old value would outlive a failed launch.
    stage.top = -1;
    stage.retryCount = 0;
    // The division turns micros per impression into USD per thousand: 2500 becomes 2.5.
    stage.isStarted = LaunchWindow(stage, static_cast<double>(anchor.PriceMicros) / 1000, root.get(), origin);
    // Kept after a failed launch too, so kv_top is not tried again until the anchor changes.
    stage.lastRescueAnchor = anchor;
    TraceRescue(stage, origin, stage.isStarted ? "launch" : "skip", stage.isStarted ? "ok" : "kv_top", anchor);
}

// Once for each decision, however often it is taken.
void AdmobAdChaseCoordinator::TraceRescue(Stage& stage, const char* origin, const char* action, const char* reason,
                                          const AdChaseFallbackAnchor& anchor)
{
    const std::string decision = Format("{0}|{1}|{2}", action, reason, anchor.ToText());
    if (std::exchange(stage.lastRescueDecision, decision) != decision)
        Trace("RescueStageDecision",
              Format("adType={0} origin={1} stage={2} action={3} reason={4} anchor={5} top={6} bottom={7} inFlight={8}",
                     AdType(), origin, static_cast<int>(stage.priority), action, reason, anchor.ToText(), stage.top,
                     stage.bottom, stage.inFlight.size()));
}

void AdmobAdChaseCoordinator::EvaluateNoAnchor()
{
    const bool isWanted = std::ranges::any_of(
        stages, [this](const Stage& stage) { return stage.priority != Priority::Root && !RescueSkipReason(stage); });
    // The order matters: with no stage free to launch, the flag stays unset and a later poll can
    // still record the lack.
    if (!isWanted || std::exchange(isNoAnchorRecorded, true))
        return;
    AdmobAdChaseAnalytics::LogRescueNoAnchor(AdType());
    Trace("RescueNoAnchor", Format("adType={0}", AdType()));
}

void AdmobAdChaseCoordinator::ForgetRescues()
{
    lastPolledAnchor = {};
    isNoAnchorRecorded = false;
    for (Stage& stage : stages) {
        stage.lastRescueAnchor = {};
        stage.lastRescueDecision.clear();
    }
}
