#include "game/ads/native/BannerNativeAds_Admob.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/BannerHeight.h"
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

int BannerNativeAds_Admob::GetNativeRefreshIntervalSec()
{
    constexpr long Usual = 30, Least = 15;
    const long seconds = RemoteConfig::Long("Refresh_Native_Time", Usual);
    return seconds < 1 ? 0 : static_cast<int>(std::max(Least, seconds));
}

std::string BannerNativeHybridAds_Admob::FallbackId() const
{
    const AdsIdList ids = GameManager::Ads().GetNativeBannerHybridFallbackStandardBannerIds();
    return ids && !ids->empty() ? ids->front() : "";
}

// --- Loading

void BannerNativeAds_Admob::LoadAd(const AdsIdList& ids)
{
    if (!BeginLoad(LogTag(), ids))
        return;
    const std::string id = CurAdsId(), fallback = FallbackId();
    const int refreshSec = RefreshSeconds();
    Log::Info("{0} LoadAd start id={1} javaBannerId={2} top={3} isShow={4} refreshSec={5}", LogTag(), id, fallback,
              nativeBannerAtTop, isShow, refreshSec);
    if (!nativeBannerAd || boundId != id || boundFallback != fallback)
        MakeBanner(id, fallback);
    nativeBannerAd->SetBannerPositionTop(nativeBannerAtTop);
    nativeBannerAd->SetBannerLayoutStyle(RemoteConfig::String("Native_Banner_Layout_Style", ""));
    nativeBannerAd->SetAutoRefreshEnabled(refreshSec > 0);
    nativeBannerAd->LoadAd(refreshSec);
}

void BannerNativeAds_Admob::MakeBanner(const std::string& id, const std::string& fallback)
{
    DestroyBanner();
    boundId = id;
    boundFallback = fallback;
    nativeBannerAd = std::make_unique<NativeBannerAd>(id, fallback);
    nativeBannerAd->OnAdLoaded.Add([this] { Enqueue([this] { HandleLoaded(); }); });
    nativeBannerAd->OnAdFailedToLoad.Add(
        [this](const AdError& error) { Enqueue([this, error] { HandleFailed(error); }); });
    nativeBannerAd->OnPaidEvent.Add([this](const AdPaid& paid) { Enqueue([this, paid] { CountPaid(paid); }); });
}

void BannerNativeAds_Admob::HandleLoaded()
{
    if (!nativeBannerAd)
        return Log::Debug(std::string(LogTag()) + " HandleLoaded skipped (disposed)");
    AdsIdModel->LoadSuccess();
    isLoad = true;
    Log::Info("{0} Loaded id={1} isShow={2} top={3}", LogTag(), CurAdsId(), isShow, nativeBannerAtTop);
    isShow ? nativeBannerAd->Show() : nativeBannerAd->Hide();
    if (GameManager::Ads().IsBannerAdInHideStatus())
        GameManager::Ads().HideBanner();
}

void BannerNativeAds_Admob::HandleFailed(const AdError& error)
{
    if (isLoad || !nativeBannerAd)
        return;
    const std::string detail =
        error ? Format("code={0} domain={1} msg={2}", error.code, error.domain, error.message) : "no_error_detail";
    Log::Warning("{0} FailedToLoad id={1} {2}", LogTag(), CurAdsId(), detail);
    if (CurAdsId().empty())
        return;
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(nullptr);
}

void BannerNativeAds_Admob::DestroyBanner()
{
    if (const auto destroyed = std::exchange(nativeBannerAd, nullptr))
        destroyed->Destroy();
    boundId.clear();
    boundFallback.clear();
}

void BannerNativeAds_Admob::Dispose()
{
    Log::Info(std::string(LogTag()) + " Dispose");
    isLoad = false;
    isShow = true;
    DestroyBanner();
    AdUnitBase::Dispose();
}

// --- Showing

bool BannerNativeAds_Admob::Show(const std::string&)
{
    if (IsLoaded())
        nativeBannerAd->Show();
    return IsLoaded();
}

void BannerNativeAds_Admob::ShowBanner()
{
    isShow = true;
    Log::Info("{0} ShowBanner IsLoad={1} top={2}", LogTag(), isLoad, nativeBannerAtTop);
    if (nativeBannerAd)
        nativeBannerAd->Show();
}

void BannerNativeAds_Admob::HideBanner()
{
    isShow = false;
    Log::Info(std::string(LogTag()) + " HideBanner");
    if (nativeBannerAd)
        nativeBannerAd->Hide();
}

void BannerNativeAds_Admob::SetBannerPosition(bool top)
{
    nativeBannerAtTop = top;
    Log::Info("{0} SetBannerPosition top={1}", LogTag(), top);
    if (nativeBannerAd)
        nativeBannerAd->SetBannerPositionTop(top);
}

int BannerNativeAds_Admob::GetHeight()
{
    constexpr int NativeBannerEstimatedHeightPx = 150;
    if (!IsLoaded())
        return 0;
    const int pixels = nativeBannerAd->GetLastBannerHeightPixels();
    return BannerHeight::InCanvasUnits(static_cast<float>(pixels < 1 ? NativeBannerEstimatedHeightPx : pixels));
}

void BannerNativeAds_Admob::CountPaid(const AdPaid& paid) const
{
    if (AdmobUtils::IsComplete(paid))
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(static_cast<double>(paid.micros), paid.currency, true);
    if (!AdmobUtils::IsIncome(paid) || !nativeBannerAd)
        return;
    const std::string adapter = nativeBannerAd->GetMediationAdapterClassName();
    AdmobUtils::ReportIncome(PaidSource(), paid, nativeBannerAd->GetAdUnitId(), adapter);
    Log::Debug("{0} OnPaid:{1}", LogTag(), adapter);
}
