/*
 * Keeps a banner fresh by counting frames. LoadAd picks the ids and sends the request,
 * HandleLoaded notes the frame and shows the banner, and Update clears the unit and loads again
 * once enough frames have passed. After a failure the next load goes through ReloadLater instead.
 */
#include "game/ads/admob/RefreshBannerAds_Admob.h"

#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

int RefreshBannerAds_Admob::RefreshFrameCount()
{
    constexpr long Least = 600;
    // Read once, on first need, and never below 600: a remote value of 300 gives 600, one of 900
    // stays 900.
    if (refreshFrameCount < 0)
        refreshFrameCount = static_cast<int>(std::max(Least, RemoteConfig::Long("Refresh_Banner_FrameCount", Least)));
    return refreshFrameCount;
}

void RefreshBannerAds_Admob::Update(float elapseSeconds, float realElapseSeconds)
{
    AdUnitBase::Update(elapseSeconds, realElapseSeconds);
    // With 600 and an ad loaded at frame 1000, frame 1600 still waits and 1601 asks anew.
    if (recordShowFrameCount < 1 || Clock::Get().FrameCount() - recordShowFrameCount <= RefreshFrameCount())
        return;
    // Puts the noted frame back to 0, so the next updates do not ask again while this load is
    // under way.
    Clear();
    LoadAd(nullptr);
}

void RefreshBannerAds_Admob::Clear()
{
    recordShowFrameCount = 0;
    AdUnitBase::Dispose();
}

void RefreshBannerAds_Admob::LoadAd(const AdsIdList& ids)
{
    const AdsIdList wanted = ids ? ids : AdsIds();
    if (!wanted || wanted->empty())
        return Log::Error("{0} adUnitId is invalid", Name());
    SetAdsIds(wanted);
    AdUnitBase::LoadAd(wanted);
    if (CurAdsId().empty())
        return Log::Info("{0} Can Load Id is Null! Id :", Name());
    Log::Debug("{0} Start Load...{1}", Name(), CurAdsId());
    Request();
}

void RefreshBannerAds_Admob::Request()
{
    if (!bannerAd)
        MakeBanner();
    bannerAd->Load();
}

void RefreshBannerAds_Admob::HandleLoaded()
{
    AdsIdModel->LoadSuccess();
    isLoad = true;
    recordShowFrameCount = Clock::Get().FrameCount();
    bannerAd->Show();
    Log::Info("{0} Loaded Success!", Name());
    HideIfHidden();
}

void RefreshBannerAds_Admob::HandleFailed(const AdError& error)
{
    const std::string id = CurAdsId();
    Log::Info("{0} Failed To Load,Reason {1}...Error:{2}", Name(), id, error.message);
    // Without an id nothing is cleared or tried again.
    if (id.empty())
        return;
    Clear();
    AdsIdModel->LoadFail();
    ReloadLater(nullptr);
}

void RefreshBannerAds_Admob::Dispose()
{
    recordShowFrameCount = 0;
    DestroyBanner();
    AdUnitBase::Dispose();
}
