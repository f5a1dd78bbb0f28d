/*
 * Asks AdServer for a banner, shows it in a BannerStrip and asks again after refreshSeconds. Load
 * leads to Take or Refuse; Take makes the strip for the first ad and moves it on for later ones.
 * The fill waits in unpaid until the banner is wanted on screen. Delayed callbacks hold weak
 * pointers, so the banner must be owned by a shared_ptr or its answers are dropped.
 */
#include "services/ads/BannerAd.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/device/Device.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "services/ads/BannerStrip.h"

#include <algorithm>

float BannerAd::PixelsInPoint()
{
    constexpr float PointsInInch = 160;
    // At 320 dots per inch a point is 2 pixels.
    return Device::Get().facts.dotsPerInch / PointsInInch;
}

BannerAd::Size BannerAd::SizeForScreen()
{
    constexpr int UsualWidth = 320, UsualHeight = 50, Highest = 90;
    const int width = static_cast<int>(Renderer::ScreenSize().x / PixelsInPoint());
    // 411 points of width give a height of 64; up to 320 it stays 50, and from 576 on 90.
    return {width, std::clamp(width * UsualHeight / UsualWidth, UsualHeight, Highest)};
}

void BannerAd::SetPriceGroup(std::string newKey, std::string newValue)
{
    key = std::move(newKey);
    value = std::move(newValue);
}

void BannerAd::Load()
{
    AdServer::Get().Ask({.network = "AdMob", .format = AdFormat::Banner, .unitId = unitId, .key = key, .value = value},
                        [banner = weak_from_this()](const AdError& error, const AdFill& fill) {
                            const std::shared_ptr<BannerAd> living = banner.lock();
                            if (!living)
                                return;
                            if (error)
                                return living->Refuse(error);
                            // The banner may go before the layout is ready, so the weak pointer is
                            // asked again; capturing living would keep the banner alive.
                            PrepareLayouts({"AdBanner"}, [banner, fill] {
                                if (const std::shared_ptr<BannerAd> waiting = banner.lock())
                                    waiting->Take(fill);
                            });
                        });
}

void BannerAd::Take(const AdFill& fill)
{
    response = {fill.responseId, fill.adapter, fill.Extras()};
    if (strip)
        strip->ShowNext();
    else
        strip = BannerStrip::Make(HeightInPixels());
    strip->Arrange(arrangement);
    strip->SetActive(isWanted);
    // Kept before Loaded is called: if the handler calls Show, the ad still pays once, and if it
    // calls Hide, the payment waits.
    unpaid = fill;
    if (Loaded)
        Loaded();
    PayForView();
    RefreshLater();
}

void BannerAd::PayForView()
{
    if (!isWanted || !unpaid)
        return;
    // Emptied before Paid is called, so one ad does not pay again at the next Show.
    const AdFill seen = *std::exchange(unpaid, std::nullopt);
    if (Paid && !seen.Has(AdFault::Unpaid))
        Paid(AdServer::Get().Pay(seen));
}

void BannerAd::Refuse(const AdError& error)
{
    // Before the first ad there is no strip, and then no new attempt is planned here.
    if (strip)
        RefreshLater();
    if (Failed)
        Failed(error);
}

void BannerAd::RefreshLater()
{
    if (refreshSeconds < 1)
        return;
    AdServer::Get().After(refreshSeconds, [banner = weak_from_this()] {
        // While paused it only looks again after the same time. Once Destroy has cleared the
        // strip, the chain ends.
        if (const std::shared_ptr<BannerAd> living = banner.lock(); living && living->strip)
            living->isPaused ? living->RefreshLater() : living->Load();
    });
}

void BannerAd::Show()
{
    isWanted = true;
    if (strip)
        strip->SetActive(true);
    PayForView();
}

void BannerAd::Hide()
{
    isWanted = false;
    if (strip)
        strip->SetActive(false);
}

void BannerAd::SetAtTop(bool isAtTop)
{
    if (strip)
        strip->SetAtTop(isAtTop);
}

void BannerAd::SetArrangement(const std::string& name)
{
    arrangement = name;
    if (strip)
        strip->Arrange(name);
}

void BannerAd::Destroy()
{
    Loaded = nullptr;
    Failed = nullptr;
    Paid = nullptr;
    // The parent is the room that was made for this strip, so the room goes with it.
    if (strip)
        strip->Parent()->Destroy();
    strip = nullptr;
}
