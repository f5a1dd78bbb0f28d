/*
 * Holds the loaded ads that wait for a show and decides which is taken and which must go. Items
 * lie in order of arrival; Add and TryPopBest first drop what has expired, then rank a fresh
 * snapshot, since readiness can change at any time. An ad that expires or loses its place leaves
 * through Drop, which reports it and gives it to onDiscard, or disposes its unit when there is no
 * handler. A popped winner, Remove and Clear go round Drop.
 */
#include "game/ads/chase/AdmobAdChasePool.h"

#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"

#include <algorithm>
#include <cmath>

namespace {

bool IsExpired(const AdmobAdChaseInstance& item, float ttlSeconds)
{
    // The limit itself still counts as fresh: with a ttl of 7200, an ad loaded at 100 expires only
    // after 7300.
    return static_cast<float>(Clock::Get().RealTimeWithSleep()) - item.LoadedRealtime > ttlSeconds;
}

bool IsReady(const AdmobAdChaseInstance& item, float ttlSeconds)
{
    return !IsExpired(item, ttlSeconds) && item.AdUnit->IsLoaded();
}

} // namespace

std::vector<AdmobAdChasePool::SnapshotEntry> AdmobAdChasePool::BuildRankedSnapshot(float ttlSeconds) const
{
    std::vector<SnapshotEntry> ranked;
    for (const ChaseInstanceRef& item : items)
        if (!IsExpired(*item, ttlSeconds))
            ranked.push_back({item, item->AdUnit->IsLoaded()});
    std::ranges::stable_sort(ranked, std::greater(), [](const SnapshotEntry& entry) {
        // Readiness outweighs price, and the stage only breaks ties. As the sort is stable, of two
        // full equals the earlier arrival stays ahead and the newcomer is cut.
        return std::tuple(entry.isReady, entry.item->EcpmUsd(), entry.item->StagePriority);
    });
    return ranked;
}

void AdmobAdChasePool::Add(const ChaseInstanceRef& item, int capacity, float ttlSeconds)
{
    if (capacity < 1)
        return Drop(item, "pool_full");
    items.push_back(item);
    Update(ttlSeconds);
    const std::vector<SnapshotEntry> ranked = BuildRankedSnapshot(ttlSeconds);
    const auto most = static_cast<size_t>(capacity);
    for (size_t i = most; i < ranked.size(); ++i) {
        const ChaseInstanceRef& last = ranked[i].item;
        // Taken out before Drop, so that the handler and the reported count see the pool without
        // it; the snapshot keeps it alive meanwhile.
        std::erase(items, last);
        if (last == item)
            item->RejectedBelowReadyTail = IsRejectedBelowReadyTail(ranked, *item, most);
        Drop(last, last == item ? "lower_than_pool_tail" : "pool_full");
    }
    if (std::ranges::find(items, item) != items.end())
        RecordLoadStep(*item, "pool_added", "added");
}

bool AdmobAdChasePool::IsRejectedBelowReadyTail(const std::vector<SnapshotEntry>& ranked,
                                                const AdmobAdChaseInstance& dropped, size_t capacity)
{
    const double ecpm = dropped.EcpmUsd();
    // Needs more ranked entries than capacity, as the caller's loop ensures. The others must be
    // strictly dearer: with a capacity of 2 and ready ads at 5 and 3, a newcomer at 2 is marked,
    // but one at 3 is dropped unmarked.
    return ecpm > 0 && std::isfinite(ecpm) &&
           std::all_of(ranked.begin(), ranked.begin() + static_cast<long>(capacity),
                       [ecpm](const SnapshotEntry& entry) { return entry.isReady && entry.item->EcpmUsd() > ecpm; });
}

ChaseInstanceRef AdmobAdChasePool::TryPopBest(float ttlSeconds, AdChasePoolSelectionInfo* info)
{
    Update(ttlSeconds);
    ChaseInstanceRef winner;
    for (const auto& [item, isReady] : BuildRankedSnapshot(ttlSeconds)) {
        if (!isReady)
            break;
        // A ready ad may still refuse a show; it is passed over and stays in the pool, and is not
        // counted as a loser. If 5 refuses, 4 wins and 3 is reported.
        if (!winner && item->AdUnit->IsLoadedForShow())
            winner = item;
        else if (winner && info && item->EcpmUsd() > info->LoserMaxEcpm)
            *info = {item->EcpmUsd(), item->StagePriority};
    }
    std::erase(items, winner);
    return winner;
}

void AdmobAdChasePool::Update(float ttlSeconds)
{
    for (size_t i = items.size(); i-- > 0;)
        if (IsExpired(*items[i], ttlSeconds)) {
            // A copy, because the erase destroys the element that Drop still needs.
            const ChaseInstanceRef expired = items[i];
            items.erase(items.begin() + static_cast<long>(i));
            Drop(expired, "ttl_expired");
        }
}

void AdmobAdChasePool::Remove(const IAdChaseAdUnit& unit)
{
    std::erase_if(items, [&unit](const ChaseInstanceRef& item) { return item->AdUnit.get() == &unit; });
}

void AdmobAdChasePool::Clear()
{
    // The list is emptied before the first Dispose, so a call back into the pool finds nothing
    // half disposed.
    for (const ChaseInstanceRef& item : std::exchange(items, {}))
        item->AdUnit->Dispose();
}

bool AdmobAdChasePool::HasReady(float ttlSeconds) const
{
    return std::ranges::any_of(items,
                               [ttlSeconds](const ChaseInstanceRef& item) { return IsReady(*item, ttlSeconds); });
}

bool AdmobAdChasePool::HasReady(AdChaseStagePriority stage, float ttlSeconds) const
{
    return std::ranges::any_of(items, [stage, ttlSeconds](const ChaseInstanceRef& item) {
        return item->StagePriority == stage && IsReady(*item, ttlSeconds);
    });
}

double AdmobAdChasePool::GetReadyHeadEcpmUsd(float ttlSeconds) const
{
    double best = -1;
    for (const ChaseInstanceRef& item : items)
        if (IsReady(*item, ttlSeconds))
            best = std::max(best, item->EcpmUsd());
    return best;
}

void AdmobAdChasePool::Drop(const ChaseInstanceRef& item, const char* reason)
{
    RecordLoadStep(*item, "pool_discarded", "discarded", reason);
    AdmobAdChaseAnalytics::LogDiscarded(AdChasePriceLog::AdType(isRV), reason, item->EcpmUsd(), item->StagePriority);
    if (onDiscard)
        onDiscard(item);
    else
        item->AdUnit->Dispose();
}

void AdmobAdChasePool::RecordLoadStep(const AdmobAdChaseInstance& item, const char* step, const char* result,
                                      const char* reason)
{
    if (item.LoadContext)
        item.AdUnit->CaptureDiagnosticLoadBinding(item.LoadContext)
            .Record(step, result, reason, {{"pool_count", Count()}, {"ecpm_usd", item.EcpmUsd()}});
}
