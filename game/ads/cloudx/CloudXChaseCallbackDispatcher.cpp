/*
 * Keeps one slot for each place and decides by its state who gets an answer from the network.
 * TryBeginLoad takes an Idle slot for an owner; success makes it Loaded, failure empties it, and
 * both are told to that owner. If the owner gives up while Loading, Abort lets the slot drain, and
 * the next answer frees it, with a late ad reported and destroyed. Answers that fit no waiting
 * slot are ignored.
 */
#include "game/ads/cloudx/CloudXChaseCallbackDispatcher.h"

#include "game/ads/AdUnitBase.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/framework/PerGame.h"
#include "services/ads/CloudX.h"

using State = CloudXSlotState;

CloudXChaseCallbackDispatcher& CloudXChaseCallbackDispatcher::Of(bool isRV)
{
    // Each kind of ad has its own slots and its own count of epochs, so an epoch holds only within
    // its kind.
    static PerGame<CloudXChaseCallbackDispatcher, false> interstitial;
    static PerGame<CloudXChaseCallbackDispatcher, true> rewarded;
    return isRV ? *rewarded : *interstitial;
}

int64_t CloudXChaseCallbackDispatcher::TryBeginLoad(const std::string& adUnitId, ICloudXChaseSink& owner)
{
    Slot& slot = slots[adUnitId];
    if (slot.state != State::Idle)
        return 0;
    // Replacing the whole slot also clears what an earlier request left in it. Epochs begin with
    // 1, which leaves 0 free for a place that is taken.
    slot = {.state = State::Loading, .owner = &owner, .epoch = ++epochSeq};
    return slot.epoch;
}

int CloudXChaseCallbackDispatcher::NoteObservedDraining(const std::string& adUnitId)
{
    Slot& slot = slots[adUnitId];
    return slot.state == State::Draining ? ++slot.drainObservedCount : 0;
}

CloudXSlotState CloudXChaseCallbackDispatcher::StateOf(const std::string& adUnitId, int64_t loadEpoch) const
{
    const auto found = slots.find(adUnitId);
    // A draining slot has epoch 0, so the unit that gave it up sees Idle at once and not Draining.
    return found != slots.end() && found->second.epoch == loadEpoch ? found->second.state : State::Idle;
}

void CloudXChaseCallbackDispatcher::Abort(const std::string& adUnitId, const std::string& reason, int kvIndex)
{
    Slot& slot = slots[adUnitId];
    // Only a Loading slot still owes an answer, so only that one starts to drain, without its
    // owner, who may be gone by then. One that drains already keeps its first reason and its
    // count.
    if (slot.state == State::Loading)
        slot = {.state = State::Draining, .invalidReason = reason, .kvIndex = kvIndex};
    else if (slot.state != State::Draining)
        slot = {};
}

void CloudXChaseCallbackDispatcher::RouteLoadSuccess(const std::string& adUnitId, double revenueUsd)
{
    Slot& slot = slots[adUnitId];
    if (slot.state == State::Draining) {
        // The slot is emptied before the late ad is dealt with; the report works on the copy.
        const Slot drained = std::exchange(slot, {});
        const auto attempt = [&](const char* stage, const Action& deed) {
            KvAdsDebug::Attempt(Format("[AdChaseTrace] event=LateFillDrainFailed adType={0} unitRole=Stage3 "
                                       "adUnitId={1} failedStage={2} error=",
                                       AdChasePriceLog::AdType(isRV), adUnitId, stage),
                                deed);
        };
        attempt("late_load_observer", [&] { ReportLateFill(adUnitId, drained, revenueUsd); });
        attempt("destroy", [&] { CloudX::Get().Destroy(isRV, adUnitId); });
    } else if (slot.state == State::Loading) {
        // The state changes first, because listeners of the owner may ask at once whether the ad
        // is ready, and that needs Loaded.
        slot.state = State::Loaded;
        slot.owner->OnLoadSuccessRouted(revenueUsd);
    }
}

void CloudXChaseCallbackDispatcher::RouteLoadFailed(const std::string& adUnitId)
{
    Slot& slot = slots[adUnitId];
    if (slot.state != State::Draining && slot.state != State::Loading)
        return;
    // The slot is emptied before the call, since the owner goes on to its next rung from within
    // it. A draining slot has no owner and is merely freed.
    if (ICloudXChaseSink* owner = std::exchange(slot, {}).owner)
        owner->OnLoadFailedRouted();
}

void CloudXChaseCallbackDispatcher::ReportLateFill(const std::string& adUnitId, const Slot& slot,
                                                   double revenueUsd) const
{
    const char* adType = AdChasePriceLog::AdType(isRV);
    KvAdsDebug::Log(Format("[AdChaseTrace] event=LateFillResolved adType={0} unitRole=Stage3 adUnitId={1} level={2} "
                           "source={3} outcome=destroyed revenueUsd={4:F6}",
                           adType, adUnitId, slot.kvIndex, slot.invalidReason, revenueUsd));
    AdmobAdChaseAnalytics::LogLateFill({.adType = adType,
                                        .network = "cloudx",
                                        .source = slot.invalidReason,
                                        .role = AdChaseStagePriority::Stage3,
                                        .kvIndex = slot.kvIndex,
                                        .latePriceMicros = AdUnitBase::ToMicros(revenueUsd)});
}
