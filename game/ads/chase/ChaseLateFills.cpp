/*
 * Settles answers that reach a unit after it stopped waiting. While the coordinator lives,
 * HandleStaleLoadResult only queues them and DrainStaleResults works them off: an ad is adopted
 * into a newly made unit of its stage and goes the way of a normal load, or is destroyed. After
 * disposal the ad is destroyed at once. Either way MaybeDropOrphan then lets go of the old unit if
 * it was an orphan with no requests left.
 */
#include "engine/core/Format.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"

#include <cmath>

// An ad that comes when its unit does not wait for it any more has been loaded all the same. Another unit takes it, and
// it joins the others; this happens in the frame after, never inside the news of it.

void AdmobAdChaseCoordinator::HandleStaleLoadResult(IAdChaseAdUnit& late, const AdChaseStaleLoadResult& result)
{
    // The queued reference keeps the unit alive until the drain. It is null when the unit is
    // neither tracked nor an orphan, which MaybeDropOrphan accepts.
    ChaseUnitRef unit = Tracked(late);
    for (const ChaseUnitRef& orphan : orphanUnits)
        if (orphan.get() == &late)
            unit = orphan;
    if (!isDisposed)
        return staleResults.push_back({unit, result});
    if (result.Ad)
        KvAdsDebug::Attempt(Format("[AdChaseTrace] event=LateFillFlushFailed adType={0} error=", AdType()),
                            [&] { DestroyLate(result, AdChaseLateOutcome::DisposedDestroyed); });
    MaybeDropOrphan(unit);
}

void AdmobAdChaseCoordinator::DrainStaleResults()
{
    // The entry is popped only after the body, as unit and result refer into it. Results pushed
    // meanwhile leave these references valid and are handled in the same drain.
    for (; !staleResults.empty(); staleResults.pop_front()) {
        const auto& [unit, result] = staleResults.front();
        if (result.Ad)
            KvAdsDebug::Attempt(Format("[AdChaseTrace] event=LateFillFailed adType={0} unitRole={1} error=", AdType(),
                                       ToText(result.Stage)),
                                [&] { HandleStaleSuccess(result); });
        MaybeDropOrphan(unit);
    }
}

void AdmobAdChaseCoordinator::HandleStaleSuccess(const AdChaseStaleLoadResult& result)
{
    const Stage& stage = stages[static_cast<size_t>(result.Stage)];
    const ChaseUnitRef unit = stage.make ? stage.make() : nullptr; // none for the root
    if (!unit || !TryAdopt(result, unit))
        return DestroyLate(result, AdChaseLateOutcome::Destroyed);
    // The pool may turn the ad down during adoption; a unit that is no longer tracked by now is
    // the sign of it.
    LogLateFill(result, Tracked(*unit) ? AdChaseLateOutcome::Adopted : AdChaseLateOutcome::PoolDiscarded);
}

// Returns false with the unit released but the ad left for the caller to destroy. On an exception
// it releases the unit and destroys the ad itself, so the caller must not do so again.
bool AdmobAdChaseCoordinator::TryAdopt(const AdChaseStaleLoadResult& result, const ChaseUnitRef& unit)
{
    Takeover(unit);
    isAdoptingLateFill = true;
    bool isAdopted = false;
    try {
        isAdopted = result.Ad->TryAdoptInto(*unit, result.Group, result.Info);
        if (isAdopted)
            HandleUnitLoaded(result.Info.value_or(AdLoadRevenueInfo()), *unit);
        else
            Release(*unit);
    } catch (...) {
        // The flag has to fall on this way out too, or later ordinary loads would run as if they
        // were adoptions.
        isAdoptingLateFill = false;
        Release(*unit);
        result.Ad->Destroy();
        throw;
    }
    isAdoptingLateFill = false;
    return isAdopted;
}

void AdmobAdChaseCoordinator::DestroyLate(const AdChaseStaleLoadResult& result, AdChaseLateOutcome outcome) const
{
    result.Ad->Destroy();
    LogLateFill(result, outcome);
}

void AdmobAdChaseCoordinator::LogLateFill(const AdChaseStaleLoadResult& result, AdChaseLateOutcome outcome) const
{
    const int index = result.Group ? result.Group->Index : -1;
    const double ecpm = result.Info ? result.Info->EcpmUsd() : 0;
    const std::string source = result.InvalidReason.empty() ? AdChaseLateSource::Disposed : result.InvalidReason;
    Trace("LateFillResolved",
          Format("adType={0} unitRole={1} level={2} source={3} outcome={4} poolCount={5} ecpmUsd={6:F4} time={7:F2}",
                 AdType(), ToText(result.Stage), index, source, AdmobAdChaseAnalytics::LateOutcomeLabel(outcome),
                 pool.Count(), ecpm, static_cast<double>(Now())));
    // Dollars for a thousand views become micros for one view by a factor of 1000: 2.50 gives
    // 2500.
    AdmobAdChaseAnalytics::LogLateFill({.adType = AdType(),
                                        .network = "admob",
                                        .source = source,
                                        .role = result.Stage,
                                        .kvIndex = index,
                                        .latePriceMicros = std::llround(ecpm * 1000),
                                        .outcome = outcome});
}

// Nothing more is awaited from it.
void AdmobAdChaseCoordinator::MaybeDropOrphan(const ChaseUnitRef& unit)
{
    auto* source = dynamic_cast<IAdChaseLateFillSource*>(unit.get());
    // The erase stands last because it changes the set: it must run only when no request is
    // pending. The caller needs a reference of its own, not the one inside orphanUnits, since unit
    // is used afterwards.
    if (!source || source->PendingSdkRequests() > 0 || !orphanUnits.erase(unit))
        return;
    source->OnStaleLoadResult.Remove({this, &AdmobAdChaseCoordinator::HandleStaleLoadResult});
    letGo.push_back(unit);
    Trace("OrphanDropped",
          Format("adType={0} unitRole={1} orphanCount={2} staleSubscribed={3} time={4:F2}", AdType(),
                 ToText(PriorityOf(*unit)), orphanUnits.size(), StaleSubscribedCount(), static_cast<double>(Now())));
}
