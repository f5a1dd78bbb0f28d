/*
 * Finds the show that a paid view belongs to, by ad unit, even when the payment is told after the
 * ad has closed. Register opens a live entry, Unregister moves its unpaid binding to the retained
 * queue, and TakeAttribution hands out each binding once.
 */
#include "game/ads/cloudx/CloudXChaseShowOwners.h"

#include "game/ads/cloudx/CloudXChaseAds.h"
#include "game/framework/PerGame.h"

#include <array>

CloudXChaseShowOwners& CloudXChaseShowOwners::Of(bool isRV)
{
    static PerGame<std::array<CloudXChaseShowOwners, 2>> owners;
    return (*owners)[isRV];
}

void CloudXChaseShowOwners::Register(const std::string& adUnitId, CloudXChaseAds& owner)
{
    live[adUnitId] = {&owner, AdDiagnosticShowBinding(owner.DiagnosticShow)};
}

void CloudXChaseShowOwners::Unregister(const std::string& adUnitId, const CloudXChaseAds& owner)
{
    // An owner that another has replaced must not remove its successor's entry.
    if (Get(adUnitId) != &owner)
        return;
    if (const Binding& binding = live[adUnitId].binding)
        retained[adUnitId].push_back(
            {*binding, AdDiagnosticClock::NowMs() + AdDiagnosticTracker::AttributionRetentionMs});
    live.erase(adUnitId);
}

CloudXChaseAds* CloudXChaseShowOwners::Get(const std::string& adUnitId) const
{
    const auto found = live.find(adUnitId);
    return found == live.end() ? nullptr : found->second.owner;
}

AdDiagnosticShowBinding CloudXChaseShowOwners::TakeAttribution(const std::string& adUnitId)
{
    std::deque<Retained>& closed = retained[adUnitId];
    // Shows are queued in the order of their closing, so the front is the oldest. One closed at
    // 1000 is still there at 31000 and gone at 31001.
    std::erase_if(closed, [](const Retained& each) { return each.expiresAtMs < AdDiagnosticClock::NowMs(); });
    if (!closed.empty()) {
        const AdDiagnosticShowBinding oldest = closed.front().binding;
        closed.pop_front();
        return oldest;
    }
    const auto found = live.find(adUnitId);
    // Emptying the live binding keeps a second payment from being counted to the same show.
    const Binding binding = found == live.end() ? std::nullopt : std::exchange(found->second.binding, std::nullopt);
    return binding.value_or(AdDiagnosticShowBinding());
}
