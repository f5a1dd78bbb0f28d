/*
 * Fixes one refill variant for the run from the stored setting and reports it to the analytics.
 * ResolveOnFirstStart takes the choice, ReportFirstEvaluation keeps one snapshot for each ad type,
 * and Flush sends what waits once Firebase is initialised. After a fetch, Flush also compares the
 * choice with the stored setting and reports a difference once. Until the choice is taken, nothing
 * is reported and IsEnabled says false.
 */
#include "game/ads/chase/AdChaseConsumptionRefreshPolicy.h"

#include "game/ads/chase/AdChasePriceLog.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/RemoteConfig.h"

#include <array>
#include <optional>

namespace {

// How things stood at the first evaluation; it may be sent much later.
struct Exposure {
    std::string active;
    bool isFetched = false;
};
struct State {
    std::optional<bool> isEnabled;
    std::array<std::optional<Exposure>, 2> waiting; // interstitials, rewarded ads
    std::array<bool, 2> isReported{};
    bool isPropertySet = false;
    bool isCompared = false;
    std::string mismatch; // what would hold by now; empty: the same, or told already
};
PerGame<State> state;

const char* VariantName(bool isEnabled)
{
    return isEnabled ? "paid_pool" : "legacy";
}

bool ReadStored()
{
    return RemoteConfig::PersistedBool("AdChase_ConsumptionDrivenRefresh_Enable", false);
}

bool IsFetched()
{
    return GameManager::HasFirebase() && GameManager::Firebase().IsFetchRemoteConfig();
}

void Compare()
{
    // Before the fetch is done the comparison is left for a later Flush; after it, it runs once.
    if (state->isCompared || !IsFetched())
        return;
    state->isCompared = true;
    // Say the run began with false and true is stored by now: the runtime variant is legacy, the
    // mismatch paid_pool.
    if (ReadStored() != *state->isEnabled)
        state->mismatch = VariantName(ReadStored());
}

void Send(bool isRV, const Exposure& exposure)
{
    FirebaseComponent& firebase = GameManager::Firebase();
    const std::string runtime = VariantName(*state->isEnabled);
    if (!std::exchange(state->isPropertySet, true))
        firebase.SetUserProperty("adchase_consume_policy", runtime);
    firebase.RecordMessageByEvent("adchase_consume_exposure",
                                  {{"ad_type", AdChasePriceLog::AdType(isRV)},
                                   {"runtime_variant", runtime},
                                   {"fetch_completed", exposure.isFetched ? "true" : "false"},
                                   {"active_variant", exposure.active},
                                   {"active_matches_runtime", exposure.active == runtime ? "true" : "false"}});
}

} // namespace

bool AdChaseConsumptionRefreshPolicy::IsEnabled()
{
    return state->isEnabled.value_or(false);
}

void AdChaseConsumptionRefreshPolicy::ResolveOnFirstStart()
{
    if (!state->isEnabled)
        state->isEnabled = ReadStored();
}

void AdChaseConsumptionRefreshPolicy::ReportFirstEvaluation(bool isRV)
{
    // The order counts: a call before the choice is taken does not use up the single report of
    // that ad type.
    if (!state->isEnabled || std::exchange(state->isReported[isRV], true))
        return;
    state->waiting[isRV] = Exposure{VariantName(ReadStored()), IsFetched()};
    Flush();
}

void AdChaseConsumptionRefreshPolicy::Flush()
{
    if (!state->isEnabled)
        return;
    Compare();
    if (!GameManager::HasFirebase() || !GameManager::Firebase().IsInitFirebaseApp())
        return;
    for (const bool isRV : {true, false})
        if (const auto exposure = std::exchange(state->waiting[isRV], std::nullopt))
            Send(isRV, *exposure);
    // Emptied when sent, so it is told once; while Firebase is not ready, the return above keeps
    // it.
    if (const std::string active = std::exchange(state->mismatch, ""); !active.empty())
        GameManager::Firebase().RecordMessageByEvent(
            "adchase_consume_mismatch",
            {{"runtime_variant", VariantName(*state->isEnabled)}, {"active_variant", active}});
}
