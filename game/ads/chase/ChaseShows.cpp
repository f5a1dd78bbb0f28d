/*
 * Takes the best ad out of the pool, shows it and cleans up after a refusal or a close. A shown
 * unit leaves the pool at once but stays tracked until HandleUnitClosed, which stores the price it
 * earned, releases it, applies a root landing held back during the show and then refills. While
 * isShowing is set, landings are deferred and retries do not fire. The price remembered at a close
 * also serves GetEffectivePriceMicros when the ready ad has no known price.
 */
#include "engine/core/Format.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdChaseConsumptionRefreshPolicy.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"
#include "game/ads/cloudx/CloudXChaseAds.h"
#include "game/framework/TypeName.h"

#include <cmath>

// How the best ad is shown, what its end leads to, and which price the chase names for itself.

namespace {

int64_t EcpmUsdToMicros(double ecpmUsd)
{
    // An eCPM in USD covers a thousand impressions, so 4.2 gives 4200 micros for one.
    return std::llround(ecpmUsd * 1000);
}

} // namespace

// --- Showing

bool AdmobAdChaseCoordinator::TryShow(const std::string& userData, const AdDiagnosticShow& diagnostics)
{
    AdChasePoolSelectionInfo others;
    const ChaseInstanceRef chosen = pool.TryPopBest(ttlSeconds, &others);
    if (!chosen) {
        // The attribution is dropped from a copy, since no ad was chosen that it could describe.
        AdDiagnosticShow none = diagnostics;
        none.Attribution.reset();
        AdDiagnosticShowBinding(none).Record("no_candidate", "false", "empty_pool");
        return false;
    }
    const ChaseUnitRef unit = chosen->AdUnit;
    // Must stay ahead of Show, because it records sdk_show_called.
    AdDiagnosticShowBinding binding = TellSelection(*chosen, others, diagnostics);
    // The chosen ad has already been popped, so it is added back to the count.
    AdmobAdChaseAnalytics::LogPoolSizeOnShow(AdType(), pool.Count() + 1, chosen->EcpmUsd());
    showingUnit = unit.get();
    showingIdTail = IdTail(unit.get());
    Trace("ShowSelected", Fields(unit.get()) + Format(" ecpmUsd={0}", chosen->EcpmUsd()));
    bool isShown = false;
    try {
        isShown = unit->Show(userData);
    } catch (const std::exception& error) {
        KvAdsDebug::Attempt("[AdChaseTrace] event=ShowExceptionDiagnosticFailed ", [&] {
            binding.Record("sdk_show_returned", "exception", "show_threw", {{"error_type", TypeName(typeid(error))}});
            binding.Terminal("sync_show_failed", "show_threw");
        });
        KvAdsDebug::Attempt("[AdChaseTrace] event=ShowExceptionCleanupFailed ",
                            [&] { ForgetRefused(*unit, "show_threw"); });
        // The bare throw passes the original exception on after the clean-up, so a throwing Show
        // does not look like a plain refusal to the caller.
        throw;
    }
    binding.Record("sdk_show_returned", isShown ? "true" : "false", isShown ? "" : "sdk_rejected");
    if (!isShown) {
        ForgetRefused(*unit, "show_failed");
        return false;
    }
    isShowing = true;
    // Retries booked before the show are dropped, since the close decides on refills; a paid
    // Stage1 window keeps its own.
    for (Stage& stage : stages)
        if (stage.priority != Priority::Stage1 || !isPaidWindow)
            stage.pendingRetryAt = -1;
    if (IsRoot(*unit))
        rootProbePendingAt = -1;
    return true;
}

AdDiagnosticShowBinding AdmobAdChaseCoordinator::TellSelection(const AdmobAdChaseInstance& chosen,
                                                               const AdChasePoolSelectionInfo& others,
                                                               AdDiagnosticShow show) const
{
    const AdSelectionPriceContext prices =
        show.SelectionPrices.value_or(AdSelectionPriceContext{.ChasePriceMicros = chosen.AdUnit->GetPrice()});
    // Without both an attempt and a tracker the caller gets a default binding, and the unit is
    // told nothing.
    if (!show.Attempt || !show.Tracker)
        return AdDiagnosticShowBinding();
    const AdLoadContextRef& load = chosen.LoadContext;
    const std::string& attempt = show.Attempt->AttemptId;
    if (load)
        show.Tracker->BindSelection(show.Attempt, chosen.LoadId());
    show.Attribution = load ? AdDiagnosticAttribution{attempt, load->LoadId, load->Stack, load->Source, load->Stage}
                            : AdDiagnosticAttribution{attempt, "na", "adchase", isRV ? "none" : "admob", "na"};
    // prices is already a separate copy, so the binding below still reports them while the unit
    // gets the show without them.
    show.SelectionPrices.reset();
    chosen.AdUnit->BindDiagnosticShow(show);
    const int ready = pool.Count() + 1;
    chosen.AdUnit->CaptureDiagnosticLoadBinding(load).Record("selected_for_show", "selected", "",
                                                             {{"attempt_id", attempt}, {"pool_count", ready}});
    AdDiagnosticShowBinding binding(show);
    binding.Record("selection", "selected", "",
                   {{"candidate_count", ready + prices.ManagerCandidateCount},
                    {"pool_count", ready},
                    {"chase_price_micros", prices.ChasePriceMicros},
                    {"native_price_micros", prices.NativePriceMicros},
                    {"winner_price_micros", chosen.AdUnit->GetPrice()},
                    {"winner_ecpm_usd", chosen.EcpmUsd()},
                    {"loser_max_ecpm", others.LoserMaxEcpm},
                    {"loser_max_stage",
                     others.LoserMaxStage ? AdmobAdChaseAnalytics::StageLabel(*others.LoserMaxStage) : "none"}});
    binding.Record("sdk_show_called", "true");
    return binding;
}

void AdmobAdChaseCoordinator::ForgetRefused(const IAdChaseAdUnit& unit, const char* reason)
{
    const bool wasRoot = IsRoot(unit);
    Release(unit);
    if (wasRoot)
        root = nullptr;
    showingUnit = nullptr;
    AdChaseConsumptionRefreshPolicy::ReportFirstEvaluation(isRV);
    // Comes first because TryStartNextRoundIfIdle holds back when a probe is booked.
    SchedulePoolExhaustedRootProbe(reason);
    TryStartNextRoundIfIdle(reason);
}

// --- Its end

void AdmobAdChaseCoordinator::HandleUnitClosed(IAdChaseAdUnit& closed)
{
    // This shared reference keeps the unit usable after Release; a unit that is not tracked is
    // ignored.
    const ChaseUnitRef unit = Tracked(closed);
    if (!unit)
        return;
    AdChaseConsumptionRefreshPolicy::ReportFirstEvaluation(isRV);
    // Cleared early, because ConsumeDeferredRootAnchor does nothing while it is set.
    isShowing = false;
    const bool wasRoot = IsRoot(*unit);
    const auto* source = dynamic_cast<const IAdChaseImpressionSource*>(unit.get());
    const double paid = source ? source->LastImpressionEcpmUsd() : 0;
    // The earned price replaces a landing deferred during the show, and lastShownRootEcpmUsd
    // becomes the floor for later anchors.
    if (paid > 0 && wasRoot) {
        lastShownRootEcpmUsd = paid;
        deferredLanding = RootLanding{paid, unit};
        rootHistPaid = {paid, Now()};
    }
    if (paid > 0)
        RememberShownPrice(paid, AdChasePriceLog::From::ILarClose);
    const auto* cloudX = dynamic_cast<const CloudXChaseAds*>(unit.get());
    const bool hasFailed = cloudX && cloudX->ClosedViaShowFailed();
    Trace("UnitClosed",
          Fields(unit.get(), nullptr, showingUnit == unit.get() ? showingIdTail : "") +
              Format(" wasRoot={0} viaShowFailed={1} pendingBefore={2}", wasRoot,
                     !cloudX     ? "n/a"
                     : hasFailed ? "True"
                                 : "False",
                     rootProbePendingAt < 0 ? "none"
                                            : Format("{0:F2}s", static_cast<double>(rootProbePendingAt - Now()))));
    showingUnit = nullptr;
    showingIdTail.clear();
    if (wasRoot)
        root = nullptr;
    pool.Remove(*unit);
    Release(*unit);
    // Read before the landing is consumed, which empties it.
    const bool hasLanding = deferredLanding.has_value();
    ConsumeDeferredRootAnchor();
    RefillAfterClose(unit, wasRoot, hasLanding, hasFailed);
}

// Decides what to load after a close. With the refresh policy on, a probe is considered whichever
// unit closed, but booked only if the pool is empty; with it off, just a closed root books one. A
// closed root needs no segment refill, and after a landing the stages have already been handled.
void AdmobAdChaseCoordinator::RefillAfterClose(const ChaseUnitRef& unit, bool wasRoot, bool hasLanding, bool hasFailed)
{
    const bool isByPaid = AdChaseConsumptionRefreshPolicy::IsEnabled();
    if (isByPaid)
        SchedulePoolExhaustedRootProbe(hasFailed ? "show_failed" : "closed");
    else if (wasRoot)
        ScheduleRootProbeRestart();
    if (wasRoot)
        return;
    if (hasLanding)
        TraceRefill(StageOf(*unit), "deferred_anchor_consumed");
    else if (isByPaid && PriorityOf(*unit) == Priority::Stage1)
        TryExperimentStage1Refill(unit);
    else
        TryRefillConsumedSegment(unit);
}

// --- Prices

void AdmobAdChaseCoordinator::RememberShownPrice(double ecpmUsd, const char* from)
{
    lastShown = {ecpmUsd, Now()};
    AdChasePriceLog::HistoryUpdated(isRV, from, ecpmUsd);
}

void AdmobAdChaseCoordinator::ReportExternalShownPriceUsd(double ecpmUsd)
{
    if (ecpmUsd > 0 && !isDisposed)
        RememberShownPrice(ecpmUsd, AdChasePriceLog::From::CloudXEvent);
}

// A ready ad's price wins; with no ready ad the answer is -1 even if a past price is known.
// History counts only when the head is 0, an ad ready without a known price. With a ttl of 3600, a
// price of 4.2 shown 100 seconds ago gives 4200, and one shown 4000 seconds ago gives -1.
int64_t AdmobAdChaseCoordinator::GetEffectivePriceMicros()
{
    using Source = AdChasePriceLog::Source;
    const double head = pool.GetReadyHeadEcpmUsd(ttlSeconds);
    const double age = lastShown.ecpm > 0 ? static_cast<double>(Now() - lastShown.at) : -1;
    std::pair<std::string_view, int64_t> told{Source::ReadyPriceUnknown, -1};
    if (head < 0)
        told.first = Source::NoReady;
    else if (head > 0)
        told = {Source::PoolHead, EcpmUsdToMicros(head)};
    else if (age > ttlSeconds)
        told.first = Source::HistoryExpired;
    else if (age >= 0)
        told = {Source::HistoryFallback, EcpmUsdToMicros(lastShown.ecpm)};
    // Logged only when the source or the price changes.
    if (std::exchange(lastToldPrice, told) != told)
        AdChasePriceLog::PriceSource(isRV, std::string(told.first), told.second, head, lastShown.ecpm, age);
    return told.second;
}

int64_t AdmobAdChaseCoordinator::GetReadyHeadPriceMicrosNoHistory() const
{
    // Answers -1 both for no ready ad and for one without a price.
    const double head = pool.GetReadyHeadEcpmUsd(ttlSeconds);
    return head > 0 ? EcpmUsdToMicros(head) : -1;
}
