/*
 * Takes a native banner through loading, showing, hiding, refreshing and paid events. LoadAd makes
 * or reuses a NativeBannerAd for the current id and fallback, sets its position, layout and
 * refresh, and starts it; the ad's news is queued back into HandleLoaded, HandleFailed and
 * CountPaid. isShow and nativeBannerAtTop remember what was asked for while there is no banner,
 * and are applied when there is one. The hybrid class changes only the fallback id, the refresh
 * time and the log texts.
 */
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
    // Below 1 turns refreshing off; otherwise 15 is the floor: 0 gives 0, 10 gives 15 and 45 stays
    // 45.
    return seconds < 1 ? 0 : static_cast<int>(std::max(Least, seconds));
}

// --- Loading

void BannerNativeAds_Admob::LoadAd(const AdsIdList& ids)
{
    if (!BeginLoad({texts.name, " adUnitId is invalid", " is already loaded", nullptr}, ids))
        return;
    const std::string id = CurAdsId(), fallback = FallbackId();
    LogStart(id, fallback);
    // The same banner loads again while both ids are unchanged; a new one is made only when either
    // differs or none is left.
    if (!nativeBannerAd || boundId != id || boundFallback != fallback)
        MakeBanner(id, fallback);
    // Set on each load, since a reused banner may carry older settings and a new one has not been
    // told the position.
    nativeBannerAd->SetBannerPositionTop(nativeBannerAtTop);
    nativeBannerAd->SetBannerLayoutStyle(RemoteConfig::String("Native_Banner_Layout_Style", ""));
    nativeBannerAd->SetAutoRefreshEnabled(RefreshSeconds() > 0);
    nativeBannerAd->LoadAd(RefreshSeconds());
}

void BannerNativeAds_Admob::LogStart(const std::string& id, const std::string&) const
{
    Log::Info("{0} LoadAd start id={1} top={2} isShow={3}", texts.tag, id, nativeBannerAtTop, isShow);
    Log::Info("{0} refreshSec={1} (0=auto refresh off per KV)", texts.tag, RefreshSeconds());
}

void BannerNativeAds_Admob::MakeBanner(const std::string& id, const std::string& fallback)
{
    // Also clears the bound ids, so it has to come before they are set.
    DestroyBanner();
    boundId = id;
    boundFallback = fallback;
    nativeBannerAd = std::make_unique<NativeBannerAd>(id, fallback);
    nativeBannerAd->news->OnAdLoaded.Add([this] { Enqueue([this] { HandleLoaded(); }); });
    nativeBannerAd->news->OnAdFailedToLoad.Add(
        [this](const AdError& error) { Enqueue([this, error] { HandleFailed(error); }); });
    nativeBannerAd->news->OnPaidEvent.Add([this](const AdPaid& paid) { Enqueue([this, paid] { CountPaid(paid); }); });
}

void BannerNativeAds_Admob::HandleLoaded()
{
    // The banner may have been destroyed between the news and this queued call.
    if (!nativeBannerAd)
        return Log::Debug("{0} skipped (disposed)", texts.loaded);
    AdsIdModel->LoadSuccess();
    isLoad = true;
    if (isShow) {
        Log::Info("{0} apply Show top={1}", texts.loaded, nativeBannerAtTop);
        nativeBannerAd->Show();
    } else {
        Log::Info("{0} apply Hide (isShow=false)", texts.loaded);
        nativeBannerAd->Hide();
    }
    Log::Info("{0} Loaded id={1}", texts.tag, CurAdsId());
    // Dispose puts isShow back to true, so after a reload the flag alone could reveal a banner
    // that the game keeps hidden; the component's status is therefore asked last.
    if (GameManager::Ads().IsBannerAdInHideStatus())
        GameManager::Ads().HideBanner();
}

void BannerNativeAds_Admob::HandleFailed(const AdError& error)
{
    // After a success, a failed refresh leaves the banner in place; after a Dispose there is
    // nothing to give up.
    if (isLoad || !nativeBannerAd)
        return;
    const std::string detail =
        error ? Format("code={0} domain={1} msg={2}", error.code, error.domain, error.message) : "no_error_detail";
    Log::Warning("{0} {1} id={2} {3}", texts.tag, texts.failed, CurAdsId(), detail);
    if (CurAdsId().empty())
        return;
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(nullptr);
}

void BannerNativeAds_Admob::DestroyBanner()
{
    // Emptied before Destroy, so IsLoaded is false from here on and handlers still in the queue
    // see that there is no banner.
    if (const auto destroyed = std::exchange(nativeBannerAd, nullptr))
        destroyed->Destroy();
    boundId.clear();
    boundFallback.clear();
}

void BannerNativeAds_Admob::Dispose()
{
    Log::Info("{0} Dispose", texts.tag);
    isLoad = false;
    isShow = true;
    DestroyBanner();
    AdUnitBase::Dispose();
}

// --- Showing

bool BannerNativeAds_Admob::Show(const std::string&)
{
    if (!IsLoaded()) {
        Log::Debug("{0} Show skipped not loaded", texts.tag);
        return false;
    }
    Log::Info("{0} Show(userData) top={1}", texts.tag, nativeBannerAtTop);
    nativeBannerAd->Show();
    return true;
}

void BannerNativeAds_Admob::ShowBanner()
{
    isShow = true;
    Log::Info("{0} ShowBanner IsLoad={1} top={2}", texts.tag, isLoad, nativeBannerAtTop);
    if (IsLoaded()) // else there is no room for it yet
        nativeBannerAd->Show();
    else
        Log::Debug("{0} ShowBanner not loaded", texts.tag);
}

void BannerNativeAds_Admob::HideBanner()
{
    // Remembered even without a banner: an ad that arrives later is then hidden in HandleLoaded.
    isShow = false;
    Log::Info("{0} HideBanner", texts.tag);
    if (nativeBannerAd)
        nativeBannerAd->Hide();
    else
        Log::Debug("{0} HideBanner nativeBannerAd null", texts.tag);
}

void BannerNativeAds_Admob::SetBannerPosition(bool top)
{
    nativeBannerAtTop = top;
    Log::Info("{0} SetBannerPosition top={1}", texts.tag, top);
    if (nativeBannerAd)
        nativeBannerAd->SetBannerPositionTop(top);
}

int BannerNativeAds_Admob::GetHeight()
{
    constexpr int NativeBannerEstimatedHeightPx = 150;
    if (!IsLoaded())
        return 0;
    const int pixels = nativeBannerAd->GetLastBannerHeightPixels();
    // While the banner tells no height, 150 pixels are assumed, so that a loaded one does not
    // count as taking no room.
    return BannerHeight::InCanvasUnits(static_cast<float>(pixels < 1 ? NativeBannerEstimatedHeightPx : pixels));
}

void BannerNativeAds_Admob::CountPaid(const AdPaid& paid) const
{
    // This record needs only the paid event, so it is made even if the banner has gone; the income
    // report below asks the banner for its id and adapter.
    if (AdmobUtils::IsComplete(paid))
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(static_cast<double>(paid.micros), paid.currency, true);
    if (!AdmobUtils::IsIncome(paid) || !nativeBannerAd)
        return;
    const std::string adapter = nativeBannerAd->GetMediationAdapterClassName();
    AdmobUtils::ReportIncome(texts.name, paid, nativeBannerAd->GetAdUnitId(), adapter);
    Log::Debug("{0} OnPaid:{1}", texts.paid, adapter);
}

// --- With an ordinary one in reserve

BannerNativeHybridAds_Admob::BannerNativeHybridAds_Admob()
    : BannerNativeAds_Admob({.name = "BannerNativeHybridAds_Admob",
                             .tag = "[BannerNativeHybrid]",
                             .loaded = "[BannerNativeHybrid] HandleNativeHybridLoaded",
                             .failed = "FailedToLoad (Native+Java Banner waterfall)",
                             .paid = "[BannerNativeHybrid]"})
{
}

std::string BannerNativeHybridAds_Admob::FallbackId() const
{
    const AdsIdList ids = GameManager::Ads().GetNativeBannerHybridFallbackStandardBannerIds();
    // Only the first id of the list is used; an empty text stands for no fallback and is logged as
    // (none).
    return ids && !ids->empty() ? ids->front() : "";
}

void BannerNativeHybridAds_Admob::LogStart(const std::string& id, const std::string& fallback) const
{
    Log::Info("{0} LoadAd native id={1} javaBannerId={2} top={3} refreshSec={4}", texts.tag, id,
              fallback.empty() ? "(none)" : fallback, IsTop(), RefreshSeconds());
}
