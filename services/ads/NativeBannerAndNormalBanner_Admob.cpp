/*
 * Runs a banner that first tries one ad unit and then, if that fails, a fallback. Each Load makes
 * a new BannerAd and gives it the settings kept here, so that pause, place and style outlast the
 * banner they were set on. The listener hears of a failed load only when no fallback is left.
 */
#include "services/ads/NativeBannerAndNormalBanner_Admob.h"

namespace {

const char* ArrangementOf(NativeBannerLayoutStyle style)
{
    switch (style) {
    case NativeBannerLayoutStyle::HERO_OVERLAY:
        return "Hero";
    case NativeBannerLayoutStyle::STORE_RICH:
        return "Store";
    case NativeBannerLayoutStyle::AUTO:
    case NativeBannerLayoutStyle::STRIP_ROW:
        break;
    }
    return "Row";
}

} // namespace

void NativeBannerAndNormalBanner_Admob::loadAd(const std::string& nativeAdUnitId, const std::string& bannerAdUnitId,
                                               int nativeRefreshSec, const std::string& key, const std::string& value)
{
    // `refreshes` is read only here, so a change to it counts from the next loadAd.
    Load(nativeAdUnitId, bannerAdUnitId, refreshes ? nativeRefreshSec : 0, key, value);
}

void NativeBannerAndNormalBanner_Admob::Load(const std::string& adUnitId, const std::string& fallbackId,
                                             int refreshSeconds, const std::string& key, const std::string& value)
{
    unitId = adUnitId;
    banner = std::make_shared<BannerAd>(adUnitId, BannerAd::SizeForScreen());
    banner->SetPriceGroup(key, value);
    banner->refreshSeconds = refreshSeconds;
    banner->isPaused = isPaused;
    banner->SetArrangement(ArrangementOf(style));
    banner->Hide(); // until it is asked for
    banner->Loaded = [this] {
        response = banner->Response();
        banner->SetAtTop(isAtTop);
        listener->onAdLoaded();
    };
    banner->Failed = [this, fallbackId, refreshSeconds, key, value](const AdError& error) {
        // With units N and B, a failure of N loads B with an empty fallback, so a failure of B
        // reaches the listener and nothing is tried a third time. `unitId` is B from then on.
        if (fallbackId.empty())
            return listener->onAdFailedToLoad(error);
        // Load replaces `banner`, whose Failed function is running and owns the strings passed on;
        // this reference keeps it until Load returns.
        const auto refused = banner; // it is speaking
        Load(fallbackId, "", refreshSeconds, key, value);
    };
    banner->Paid = [this](const AdPaid& paid) {
        // The word becomes its index in Names: "Precise" gives 3, and a word that is not listed
        // gives 0.
        listener->onPaidEvent(PaidPrecision::OfName(paid.precision), paid.micros, paid.currency);
    };
    banner->Load();
}

void NativeBannerAndNormalBanner_Admob::show()
{
    if (banner)
        banner->Show();
}

void NativeBannerAndNormalBanner_Admob::hide()
{
    if (banner)
        banner->Hide();
}

void NativeBannerAndNormalBanner_Admob::SetPaused(bool is)
{
    isPaused = is;
    if (banner)
        banner->isPaused = is;
}

void NativeBannerAndNormalBanner_Admob::destroy()
{
    if (const auto destroyed = std::exchange(banner, nullptr))
        destroyed->Destroy();
}

void NativeBannerAndNormalBanner_Admob::setAlignTop(bool top)
{
    isAtTop = top;
    if (banner)
        banner->SetAtTop(top);
}

void NativeBannerAndNormalBanner_Admob::setBannerLayoutStyle(NativeBannerLayoutStyle newStyle)
{
    style = newStyle;
    if (banner)
        banner->SetArrangement(ArrangementOf(newStyle));
}

int NativeBannerAndNormalBanner_Admob::getLastBannerHeightPixels() const
{
    return banner ? static_cast<int>(banner->HeightInPixels()) : 0;
}

int NativeBannerAndNormalBanner_Admob::computeAdaptiveBannerHeightPx() const
{
    // Needs no banner. The fraction is cut off: 50 points at 2.625 pixels each give 131.
    return static_cast<int>(static_cast<float>(BannerAd::SizeForScreen().height) * BannerAd::PixelsInPoint());
}
