/*
 * Decides what to load after an ad was consumed. TryRefillConsumedSegment repeats the last window
 * of the unit's stage, while TryExperimentStage1Refill places a stage 1 window by the price paid
 * for the ad and the best known root price. While such a paid window runs, a root landing can be
 * saved as a handoff; TryExecutePaidRootHandoff turns it into a normal window once the paid one
 * has no ready ad, load or retry left. EndPaidWindow clears the paid state and the handoff
 * together.
 */
#include "engine/core/Format.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

#include <cmath>

// What takes the place of an ad that was shown. Usually its window is loaded once more. Where the chase goes by what
// was paid, a paid window is sought above the root's price instead; a root that lands meanwhile has to wait until that
// is spent.

bool AdmobAdChaseCoordinator::PriceRecord::IsUsable() const
{
    // Zero, negative, infinite and NaN prices all fail, so a record that was never filled is not
    // used as a price.
    return ecpm > 0 && std::isfinite(ecpm);
}

bool AdmobAdChaseCoordinator::IsThrottled(const Stage& stage) const
{
    // A stage that has never asked has -1 here and is not throttled.
    return stage.lastRequestAt >= 0 && Now() - stage.lastRequestAt < retryMinIntervalSec;
}

void AdmobAdChaseCoordinator::TryRefillConsumedSegment(const ChaseUnitRef& unit)
{
    Stage& stage = StageOf(*unit);
    if (isDisposed || stage.priority == Priority::Root)
        return;
    // The first obstacle that holds is the one traced. The window check comes last; past it, top
    // and bottom are both set, which the relaunch builds on.
    const char* obstacle = poolCapacity < 1                    ? "pool_disabled"
                           : !stage.make                       ? "no_factory"
                           : HasReady(stage)                   ? "has_ready"
                           : IsThrottled(stage)                ? "throttled"
                           : stage.top < 0 || stage.bottom < 0 ? "no_window"
                                                               : nullptr;
    TraceRefill(stage, obstacle ? obstacle : "launched");
    if (!obstacle)
        RelaunchWindow(stage, "ConsumedRefill");
}

void AdmobAdChaseCoordinator::TraceRefill(const Stage& stage, const char* decision) const
{
    Trace("ConsumedRefill", Format("adType={0} stage={1} decision={2} poolCount={3}", AdType(),
                                   AdmobAdChaseAnalytics::StageLabel(stage.priority), decision, pool.Count()));
}

// --- By what was paid

void AdmobAdChaseCoordinator::TryExperimentStage1Refill(const ChaseUnitRef& unit)
{
    const Stage& stage = stages[1];
    if (isDisposed)
        return;
    if (const char* obstacle = poolCapacity < 1          ? "pool_disabled"
                               : HasReady(stage)         ? "has_ready"
                               : !stage.inFlight.empty() ? "in_flight"
                               : IsThrottled(stage)      ? "throttled"
                                                         : nullptr)
        return TraceRefill(stage, obstacle);
    const auto* source = dynamic_cast<const IAdChaseImpressionSource*>(unit.get());
    // A unit that cannot tell its impression price counts as 0, which is unusable and leads to the
    // old window below.
    const PriceRecord paid{source ? source->LastImpressionEcpmUsd() : 0};
    const RootPrice rootPrice = FindRootPrice();
    if (!paid.IsUsable() || !rootPrice.record.IsUsable()) {
        TracePaidWindow("fallback_old_window " + OriginOf(rootPrice));
        // Falls back to the window of the unit's own stage, which need not be stage 1. A paid
        // window that cannot be placed gets no such fallback: nothing is loaded then.
        TryRefillConsumedSegment(unit);
    } else if (!LaunchPaidWindow(paid.ecpm, rootPrice)) {
        TracePaidWindow("no_request " + OriginOf(rootPrice) + Format(" rootEcpm={0:F4}", rootPrice.record.ecpm));
    }
}

AdmobAdChaseCoordinator::RootPrice AdmobAdChaseCoordinator::FindRootPrice() const
{
    // The record counts only if it belongs to the present root; one that has not landed yet gives
    // way to history. Without the check for a root, two null pointers would match.
    if (root && rootLoad.unit == root.get() && rootLoad.IsUsable())
        return {rootLoad, "current_load"};
    if (rootHistLoad.IsUsable())
        return {rootHistLoad, "hist_load"};
    return rootHistPaid.IsUsable() ? RootPrice{rootHistPaid, "hist_paid"} : RootPrice();
}

bool AdmobAdChaseCoordinator::LaunchPaidWindow(double paidEcpm, const RootPrice& rootPrice)
{
    constexpr int PaidWindowCap = 6;
    Stage& stage = stages[1];
    const int rootIndex = CustomKVManager::LocateLoadEcpmIndex(isRV, rootPrice.record.ecpm, stage.set);
    // Lower indices are dearer. The minimum keeps a payment below the root's price from pulling
    // the window under the root, and carries a negative root index into the check below.
    const int paidIndex = std::min(CustomKVManager::LocateLoadEcpmIndex(isRV, paidEcpm, stage.set), rootIndex);
    // With a window size of 3, a paid index of 10 and a root index of 20, top is 7 and floor 13,
    // so rungs 7 to 12 are sought. A root index of 11 would cut the floor to 11.
    const int top = std::max(0, paidIndex - stage.windowSize), floor = std::min(rootIndex, top + PaidWindowCap);
    const KVGroup rung = CustomKVManager::GetCustomKVGroupByIndex(isRV, top, stage.set);
    // Nothing has been changed up to here, so a refusal leaves the old window and its retries as
    // they were.
    if (stage.windowSize < 1 || paidIndex < 0 || top >= floor || !rung)
        return false;
    stage.retryCount = 0;
    stage.pendingRetryAt = -1;
    stage.top = top;
    stage.bottom = floor;
    stage.isStarted = isPaidWindow = true;
    // The budget counts the first round and every retry over the whole span: 2 retries on 6 rungs
    // make 18.
    TracePaidWindow(Format("launch paidEcpm={0:F4} rootEcpm={1:F4} rootIndex={2} top={3} floor={4} truncated={5} "
                           "span={6} maxRetry={7} budget={8} {9}",
                           paidEcpm, rootPrice.record.ecpm, rootIndex, top, floor, KvAdsDebug::Lower(floor < rootIndex),
                           floor - top, stage.maxRetry, (stage.maxRetry + 1) * (floor - top), OriginOf(rootPrice)));
    LoadWindow(stage, *rung, "ConsumedPaidRechase");
    return true;
}

void AdmobAdChaseCoordinator::TracePaidWindow(const std::string& decision) const
{
    Trace("PaidWindow", Format("adType={0} decision={1}", AdType(), decision));
}

std::string AdmobAdChaseCoordinator::OriginOf(const RootPrice& rootPrice)
{
    const auto& [record, source] = rootPrice;
    return Format("source={0} ageSec={1:F2}", source, record.IsUsable() ? static_cast<double>(Now() - record.at) : 0.0);
}

bool AdmobAdChaseCoordinator::IsPaidStage1Unit(const IAdChaseAdUnit& unit) const
{
    return isPaidWindow && PriorityOf(unit) == Priority::Stage1;
}

void AdmobAdChaseCoordinator::ContinuePaidWindowIfUnready(const IAdChaseAdUnit& unit, bool wasRoot)
{
    if (wasRoot || !IsPaidStage1Unit(unit) || HasReady(stages[1]))
        return;
    // Once the pool has turned an ad down as cheaper than all it holds ready, further retries are
    // given up, and a waiting root handoff goes with the paid window.
    if (!isRejectedBelowReadyTail) {
        TrySchedulePendingRetry(unit);
        return;
    }
    stages[1].pendingRetryAt = -1;
    EndPaidWindow();
    Trace("PaidRootHandoff", Format("adType={0} action=clear reason=below_pool_tail", AdType()));
}

void AdmobAdChaseCoordinator::EndPaidWindow()
{
    isPaidWindow = isRejectedBelowReadyTail = false;
    rootHandoff.reset();
}

// --- A root that waits for its end

void AdmobAdChaseCoordinator::SaveRootHandoff(double rootEcpm)
{
    // A landing that has already launched its window must not launch it again.
    if (rootLandVersion == executedHandoffVersion)
        return;
    // The anchor never falls below the last shown root: a root at 1.2 after one shown at 2.0 gives
    // 2.0. A later save replaces the earlier one.
    rootHandoff = RootHandoff{rootLandVersion, std::max(rootEcpm, lastShownRootEcpmUsd)};
    Trace("PaidRootHandoff", Format("adType={0} action=save version={1} anchor={2:F4}", AdType(), rootHandoff->version,
                                    rootHandoff->anchor));
}

void AdmobAdChaseCoordinator::TryExecutePaidRootHandoff()
{
    Stage& stage = stages[1];
    const bool isSpent = isPaidWindow && stage.retryCount >= stage.maxRetry && !HasReady(stage) &&
                         stage.inFlight.empty() && stage.pendingRetryAt < 0;
    // These obstacles leave the handoff in place, so a later call can still execute it.
    if (!rootHandoff || !isSpent || isDisposed || poolCapacity < 1 || isShowing || IsThrottled(stage))
        return;
    // Copied first, because EndPaidWindow resets the original.
    const RootHandoff handoff = *rootHandoff;
    EndPaidWindow();
    // The paid window has used up its retries; without this the new window would start with none
    // left.
    stage.retryCount = 0;
    const bool isLaunched = LaunchWindow(stage, handoff.anchor, root.get(), "WaterfallContinued");
    // Only a launch marks the version as done. After a failed one the handoff is gone, but the
    // same landing may be saved again.
    if (isLaunched)
        executedHandoffVersion = handoff.version;
    Trace("PaidRootHandoff", Format("adType={0} action=execute version={1} launched={2} top={3} floor={4}", AdType(),
                                    handoff.version, KvAdsDebug::Lower(isLaunched), stage.top, stage.bottom));
}
