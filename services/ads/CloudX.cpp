/*
 * Serves CloudX ads through FullScreenAd, holding one ad for each kind and place. Load asks for an
 * ad; Keep stores it, ties its events to the matching entry of `events` and reports LoadSuccess,
 * after which IsReady, Show and Destroy find it by the same two keys. The flag isRV picks the half
 * of both arrays: 0 for interstitials, 1 for rewarded ads.
 */
#include "services/ads/CloudX.h"

void CloudX::Start(const std::string&, const User&, Started started)
{
    constexpr double Seconds = 0.5;
    const bool isFaulty = AdServer::Get().Draws(AdFault::NotReady);
    AdServer::Get().After(Seconds, [this, isFaulty, started = std::move(started)] {
        isStarted = !isFaulty;
        started(isFaulty ? "The network did not start" : "");
    });
}

void CloudX::Load(bool isRV, const std::string& adUnitId)
{
    const AdRequest request{
        .network = "CloudX", .format = isRV ? AdFormat::Rewarded : AdFormat::Interstitial, .unitId = adUnitId};
    FullScreenAd::Load(request, [this, isRV, adUnitId](const std::shared_ptr<FullScreenAd>& ad, const AdError& error) {
        if (ad)
            Keep(isRV, adUnitId, ad);
        else if (events[isRV].LoadFailed)
            events[isRV].LoadFailed(adUnitId, error.message);
    });
}

void CloudX::Keep(bool isRV, const std::string& adUnitId, const std::shared_ptr<FullScreenAd>& ad)
{
    const Ad facts{adUnitId, ad->Price(), ad->Response().mediationAdapterClassName};
    const auto tell = [this, isRV](auto event, auto... what) {
        // The handler is looked up when the event happens, so one set after loading is still
        // heard, and it is copied so that it may be replaced while it runs.
        if (const auto heard = events[isRV].*event)
            heard(what...);
    };
    ads[isRV][adUnitId] = ad;
    ad->events.Closed = [=] { tell(&Events::Hidden, facts); };
    ad->events.Failed = [=](const AdError& error) { tell(&Events::ShowFailed, facts, error.message); };
    ad->events.Earned = [=](int) { tell(&Events::Rewarded, facts); };
    ad->events.Paid = [=](const AdPaid& paid) {
        // Payments come in millionths: 2500 micros become 0.0025, which stands in for the offered
        // price in `facts`.
        tell(&Events::RevenuePaid, Ad{facts.adUnitId, static_cast<double>(paid.micros) / 1'000'000, facts.networkName});
    };
    tell(&Events::LoadSuccess, facts);
}

bool CloudX::IsReady(bool isRV, const std::string& adUnitId) const
{
    const auto found = ads[isRV].find(adUnitId);
    return found != ads[isRV].end() && found->second->CanShow();
}

void CloudX::Show(bool isRV, const std::string& adUnitId)
{
    // Throws std::out_of_range when no ad is held for this place, so ask IsReady first.
    ads[isRV].at(adUnitId)->Show();
}

void CloudX::Destroy(bool isRV, const std::string& adUnitId)
{
    ads[isRV].erase(adUnitId);
}
