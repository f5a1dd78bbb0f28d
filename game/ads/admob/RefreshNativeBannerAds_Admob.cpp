/*
 * Replaces one native banner by another: Request puts a loaded ad aside and builds a new one, and
 * HandleLoaded destroys the old one once the new one has arrived.
 */
#include "game/ads/admob/RefreshNativeBannerAds_Admob.h"

#include "game/framework/Log.h"

void RefreshNativeBannerAds_Admob::Request()
{
    // An ad already put aside stays there; overwriting it would lose it without Destroy.
    if (isLoad && !lastAd)
        lastAd = std::exchange(bannerAd, nullptr);
    MakeBanner();
    bannerAd->refreshSeconds = 0; // we do that ourselves
    RenderAd();
    bannerAd->Load();
}

void RefreshNativeBannerAds_Admob::HandleLoaded()
{
    // The old one goes first, since the base call shows the new one.
    DropLast();
    RefreshBannerAds_Admob::HandleLoaded();
}

void RefreshNativeBannerAds_Admob::HandleFailed(const AdError& error)
{
    Log::Info("NativeOverlayAd.Load:Error:{0}...Ad:{1}", error.message, CurAdsId());
    RefreshBannerAds_Admob::HandleFailed(error);
}

void RefreshNativeBannerAds_Admob::RenderAd()
{
    bannerAd->SetArrangement("Overlay");
}

bool RefreshNativeBannerAds_Admob::Show(const std::string& userData)
{
    if (IsLoaded())
        RenderAd();
    return RefreshBannerAds_Admob::Show(userData);
}

void RefreshNativeBannerAds_Admob::DropLast()
{
    if (const auto dropped = std::exchange(lastAd, nullptr))
        dropped->Destroy();
}

void RefreshNativeBannerAds_Admob::Dispose()
{
    DropLast();
    RefreshBannerAds_Admob::Dispose();
}
