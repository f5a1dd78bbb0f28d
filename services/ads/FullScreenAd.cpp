/*
 * Takes one loaded ad through its single showing: Show waits for the layout, Open waits until no
 * other foreign screen is up, and TellAll reports the events after the AdScreen has called back.
 * The waiting callbacks hold a shared_ptr to the ad, so it lives on when its owner lets go of it.
 * Destroy empties `events`, which silences whatever is still to be told.
 */
#include "services/ads/FullScreenAd.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/core/Clock.h"
#include "engine/scene/Layout.h"
#include "services/ads/AdScreen.h"

#include <stdexcept>

void FullScreenAd::Load(const AdRequest& request, Loaded loaded)
{
    AdServer::Get().Ask(request, [loaded = std::move(loaded)](const AdError& error, const AdFill& fill) {
        loaded(error ? nullptr : std::make_shared<FullScreenAd>(fill), error);
    });
}

FullScreenAd::FullScreenAd(const AdFill& fill)
    : fill(fill), response{fill.responseId, fill.adapter, fill.Extras()}, loadedAt(Clock::Get().RealTimeWithSleep())
{
}

bool FullScreenAd::HasExpired() const
{
    constexpr double Lifetime = 3600;
    // An ad that has been shown or destroyed never counts as expired; for the others, exactly 3600
    // seconds after loading is already too late.
    return !isOver && (Clock::Get().RealTimeWithSleep() - loadedAt >= Lifetime ||
                       AdServer::Get().IsTooSoonToSee(fill.request.format));
}

void FullScreenAd::Show()
{
    constexpr double UntilItOpens = 0.1;
    if (fill.Has(AdFault::ShowThrows))
        throw std::runtime_error("The ad cannot be shown");
    // A second Show, or one after Destroy, ends here without an event. The throw above comes first
    // and leaves the ad unshown.
    if (std::exchange(isOver, true))
        return;
    PrepareLayouts({"AdScreen"},
                   [ad = shared_from_this()] { AdServer::Get().After(UntilItOpens, [ad] { ad->Open(); }); });
}

void FullScreenAd::Open()
{
    constexpr float RewardedSeconds = 10, OtherSeconds = 5;
    if (ForeignScreen::IsShown()) // one after the other
        return AdServer::Get().After(0, [ad = shared_from_this()] { ad->Open(); });
    if (fill.Has(AdFault::ShowFails))
        return Tell([failed = events.Failed] {
            if (failed)
                failed({1, "ads", "The ad cannot be shown"});
        });
    const bool isForReward =
        fill.request.format == AdFormat::Rewarded || fill.request.format == AdFormat::NativeRewarded;
    AdScreen::Show(isForReward ? RewardedSeconds : OtherSeconds, [ad = shared_from_this()] {
        AdServer::Get().After(0, [ad] { ad->TellAll(); }); // in the game's own frame
    });
}

void FullScreenAd::TellAll()
{
    constexpr double AfterClose = 5, Late = 20;
    AdServer::Get().NoteView(fill);
    Tell(events.Opened);
    Tell(events.Impression);
    const auto pay = [ad = shared_from_this()] {
        // Looked at only when the payment is due, so an ad destroyed in the meantime does not call
        // Pay.
        if (ad->events.Paid)
            ad->events.Paid(AdServer::Get().Pay(ad->fill));
    };
    if (fill.Has(AdFault::PaidAfterClose))
        AdServer::Get().After(AfterClose, pay);
    else if (!fill.Has(AdFault::Unpaid))
        Tell(pay);
    if (events.Earned && !fill.Has(AdFault::ClosedEarly))
        Tell([this] { events.Earned(1); });
    // A handler told before this may have called Destroy; Closed is then empty and Tell passes
    // over it.
    if (fill.Has(AdFault::ClosedLate))
        AdServer::Get().After(Late, [ad = shared_from_this()] { ad->Tell(ad->events.Closed); });
    else
        Tell(events.Closed);
}

void FullScreenAd::Tell(const Action& event)
{
    const Action heard = event; // hearing of it may take the ad apart
    if (heard)
        Guarded("an event of an ad", heard);
}

void FullScreenAd::Destroy()
{
    isOver = true;
    events = {};
}
