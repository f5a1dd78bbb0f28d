/*
 * Keeps one banner through its life: made hidden, loaded, shown or hidden as the screens ask, and
 * destroyed after a failure or when too many files are open. The load price is read from the
 * response at once, while the other effects of network events are queued. A failed load disposes
 * of the banner and, unless that is suppressed, arranges another try. The file fuse ends loading
 * for the rest of the session.
 */
#include "game/ads/admob/BannerAds_Admob.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/BannerHeight.h"
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/diagnostics/AndroidFdSizeMonitor.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"

// --- Both

void BannerAdsBase_Admob::MakeBanner()
{
    bannerAd = std::make_shared<BannerAd>(CurAdsId(), BannerAd::SizeForScreen());
    bannerAd->Hide(); // until there is room for it
    bannerAd->Loaded = [this] {
        AdmobUtils::RecordAdRevenueOnLoad(AdsType::Banner, bannerAd->Response(),
                                          [this](const std::string& raw, double usd) { SetAdLoadRevenue(raw, usd); });
        Enqueue([this] { HandleLoaded(); });
    };
    bannerAd->Failed = [this](const AdError& error) { Enqueue([this, error] { HandleFailed(error); }); };
    bannerAd->Paid = [this](const AdPaid& paid) { Enqueue([this, paid] { CountPaid(paid); }); };
}

void BannerAdsBase_Admob::DestroyBanner()
{
    isLoad = false;
    // The member is emptied first, so nothing that Destroy sets off can find the banner still
    // here.
    if (const auto destroyed = std::exchange(bannerAd, nullptr))
        destroyed->Destroy();
}

bool BannerAdsBase_Admob::Show(const std::string&)
{
    if (IsLoaded())
        bannerAd->Show();
    return IsLoaded();
}

void BannerAdsBase_Admob::HideIfHidden() const
{
    if (GameManager::Ads().IsBannerAdInHideStatus())
        GameManager::Ads().HideBanner();
}

int BannerAdsBase_Admob::GetHeight()
{
    return IsLoaded() ? BannerHeight::InCanvasUnits(bannerAd->HeightInPixels()) : 0;
}

void BannerAdsBase_Admob::CountPaid(const AdPaid& paid) const
{
    // A complete payment is recorded in any currency; only one in dollars with a known precision
    // goes on to be reported as income.
    if (AdmobUtils::IsComplete(paid))
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(static_cast<double>(paid.micros), paid.currency, true);
    // This step was queued, so the banner may be gone by now, and its response with it.
    if (!AdmobUtils::IsIncome(paid) || !bannerAd)
        return;
    const AdResponse& response = bannerAd->Response();
    AdmobUtils::ReportIncome(PaidSource(), paid, response.id, response.mediationAdapterClassName);
    Log::Debug("HandleBannerAdPaidEvent:" + response.mediationAdapterClassName);
}

// --- The one in use

void BannerAds_Admob::LoadAd(const AdsIdList& ids)
{
    if (fdSizeFused)
        return Log::Debug("Admob BannerAd skip LoadAd: FDSize fused this session");
    if (!BeginLoad({.name = "Admob BannerAd", .noIds = " adUnitId is invalid", .isLoaded = " is has load"}, ids))
        return;
    if (!bannerAd)
        MakeBanner();
    bannerAd->Load();
}

void BannerAds_Admob::HandleLoaded()
{
    AdsIdModel->LoadSuccess();
    isLoad = true;
    if (TryDestroyBannerOnFdFuse())
        return;
    if (isShow)
        bannerAd->Show();
    Log::Info("Admob BannerAd Loaded...:" + CurAdsId());
    // Comes after Show, so a banner that the ads component hid during loading does not stay
    // visible.
    HideIfHidden();
}

void BannerAds_Admob::HandleFailed(const AdError& error)
{
    const std::string id = CurAdsId();
    Log::Info("Admob BannerAd Failed To Load,Reason " + id + "...Error:" + error.message);
    // A failure while a loaded banner stands is ignored, and that banner stays. The fuse is asked
    // first because it must act in either case.
    if (TryDestroyBannerOnFdFuse() || isLoad || id.empty())
        return;
    AdsIdModel->LoadFail();
    Dispose();
    if (!SuppressAutoReloadOnLoadFailed)
        ReloadLater(nullptr);
}

bool BannerAds_Admob::TryDestroyBannerOnFdFuse()
{
    if (!AndroidFdSizeMonitor::IsOverFuseThreshold())
        return false;
    Log::Debug("Admob BannerAd Destroy on FD fuse, FDSize={0}", AndroidFdSizeMonitor::CachedFdSize());
    fdSizeFused = true;
    Dispose();
    return true;
}

void BannerAds_Admob::ShowBanner()
{
    isShow = true;
    if (IsLoaded()) // else there is no room for it yet
        bannerAd->Show();
}

void BannerAds_Admob::HideBanner()
{
    isShow = false;
    if (bannerAd)
        bannerAd->Hide();
}

void BannerAds_Admob::Dispose()
{
    // A wish to hide is forgotten here. For the next banner, HideIfHidden asks the ads component
    // instead.
    isShow = true;
    DestroyBanner();
    AdUnitBase::Dispose();
}
