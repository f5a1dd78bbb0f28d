/*
 * Loads an ad through FullScreenAd and passes its events on to the listener. loadAd leads to Take,
 * which keeps the ad, and show puts it on the screen if it still can be shown. destroy cuts off
 * both a pending reply and the ad's events, since their callbacks hold a bare `this`.
 */
#include "services/ads/FullScreen_Native_Admob.h"

void FullScreen_Native_Admob::loadAd(const std::string& adUnitId, const std::string& key, const std::string& value)
{
    unitId = adUnitId;
    FullScreenAd::Load(
        {.network = "AdMobNative", .format = format, .unitId = adUnitId, .key = key, .value = value},
        [this, isAlive = std::weak_ptr(isAlive)](const std::shared_ptr<FullScreenAd>& loaded, const AdError& error) {
            if (!isAlive.expired())
                Take(loaded, error);
        });
}

void FullScreen_Native_Admob::Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error)
{
    if (!loaded)
        return listener->onAdFailedToLoad(error);
    ad = loaded;
    response = ad->Response();
    ad->events.Opened = [this] { listener->onAdOpened(); };
    ad->events.Paid = [this](const AdPaid& paid) {
        listener->onPaidEvent(PaidPrecision::OfName(paid.precision), paid.micros, paid.currency);
    };
    ad->events.Earned = [this](int) { listener->onUserEarnedReward(); };
    ad->events.Closed = [this] { listener->onAdClosed(); };
    ad->events.Failed = [this](const AdError& failure) { listener->onAdFailedToShow(failure); };
    // Comes last, because the listener may call show at once and the events must be tied by then.
    listener->onAdLoaded();
}

void FullScreen_Native_Admob::show()
{
    if (ad && ad->CanShow())
        ad->Show();
    else
        listener->onAdFailedToShow({1, "ads", "There is no ad to show"});
}

void FullScreen_Native_Admob::destroy()
{
    isAlive.reset();
    // `ad` is emptied first, so the destructor's own call after an explicit destroy finds nothing
    // to do.
    if (const auto destroyed = std::exchange(ad, nullptr))
        destroyed->Destroy();
}
