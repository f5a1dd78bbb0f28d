/*
 * Loads and shows a banner, and replaces those of Yandex on a timer. LoadAd picks an id and
 * MakeBanner starts the request; HandleLoaded sets showBannerTime for Yandex, and Update counts it
 * down. When it runs out, the shown banner moves to lastBanner, which remains until the new one
 * has loaded.
 */
#include "game/ads/mix/MixBannerAds.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/BannerHeight.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

// --- Loading

void MixBannerAds::LoadAd(const AdsIdList& ids)
{
    const AdsIdList wanted = ids ? ids : AdsIds();
    const std::string name = std::string(stack.name) + " BannerAd";
    if (!wanted || wanted->empty())
        return Log::Debug(name + " adUnitId is invalid");
    if (IsLoaded())
        return Log::Debug(name + " is has load");
    if (const std::string id = BeginLoadOfNext(wanted, name); !id.empty())
        MakeBanner(id);
}

void MixBannerAds::MakeBanner(const std::string& id)
{
    constexpr int MyTargetWidth = 320, BannerHeighDp = 50;
    constexpr int RefreshesItself = 60;
    const bool isYandex = MixStack::IsYandexAdsId(id);
    const int width = isYandex ? BannerAd::SizeForScreen().width : MyTargetWidth;
    banner = std::make_shared<BannerAd>(id, BannerAd::Size{.width = width, .height = BannerHeighDp});
    // Zero for Yandex, because Update replaces that banner itself; myTarget's gets 60.
    banner->refreshSeconds = isYandex ? 0 : RefreshesItself;
    if (GameManager::Ads().IsBannerAdInHideStatus()) // else it is seen for a moment when it comes
        banner->Hide();
    banner->Loaded = [this] { Enqueue([this] { HandleLoaded(); }); };
    banner->Failed = [this](const AdError& error) { Enqueue([this, error] { HandleFailed(error); }); };
    banner->Load();
}

void MixBannerAds::HandleLoaded()
{
    constexpr long Least = 30;
    // In a mix, a refresh reuses the recorded id without going through LoadAd, so that id has
    // precedence over the current one.
    const std::string id = recordSuccessAdsId.empty() ? CurAdsId() : recordSuccessAdsId;
    const bool isYandex = MixStack::IsYandexAdsId(id);
    Log::Info("{0} BannerAd Loaded...", stack.NetworkOf(id));
    AdsIdModel->LoadSuccess();
    isLoad = true;
    if (isYandex) {
        recordSuccessAdsId = id;
        const long wanted = RemoteConfig::Long("Yandex_Banner_Refresh_Time", Least);
        // With 20 configured, a mix waits 30 seconds and Yandex alone 20. Alone, zero or less
        // means no refresh, as Update ignores such a time.
        showBannerTime = static_cast<float>(stack.isYandexAlone ? wanted : std::max(Least, wanted));
    }
    DropLast();
    if (GameManager::Ads().IsBannerAdInHideStatus())
        GameManager::Ads().HideBanner();
}

void MixBannerAds::HandleFailed(const AdError& error)
{
    const std::string id = CurAdsId();
    Log::Info("{0} BannerAd Failed To Load,Reason {1}...Error:{2}", stack.NetworkOf(id), id, error.message);
    // Once a banner has loaded, a later failure leaves it and its timer alone.
    if (isLoad || id.empty())
        return;
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(AdsIds());
}

void MixBannerAds::Update(float elapseSeconds, float realElapseSeconds)
{
    AdUnitBase::Update(elapseSeconds, realElapseSeconds);
    // The time runs only while a banner is loaded. With 0.5 left and a frame of 0.6 it falls to
    // about -0.1 and the refresh starts once, since nothing more is due until HandleLoaded sets
    // the time again.
    if (!IsLoaded() || showBannerTime <= 0 || (showBannerTime -= elapseSeconds) > 0)
        return;
    Log::Info("Yandex BannerAd ReFresh!");
    isLoad = false;
    DropLast();
    lastBanner = std::exchange(banner, nullptr);
    if (!stack.isYandexAlone)
        return MakeBanner(recordSuccessAdsId);
    // Cleared so that HandleLoaded takes the id that LoadAd picks now, not the one of the previous
    // banner.
    recordSuccessAdsId.clear();
    LoadAd(AdsIds());
}

void MixBannerAds::DropLast()
{
    if (const auto dropped = std::exchange(lastBanner, nullptr))
        dropped->Destroy();
}

void MixBannerAds::Dispose()
{
    // lastBanner is left alone here, so after a failed refresh the old banner still fills the
    // place; Teardown drops it as well.
    showBannerTime = -1;
    recordSuccessAdsId.clear();
    isLoad = false;
    if (const auto destroyed = std::exchange(banner, nullptr))
        destroyed->Destroy();
    AdUnitBase::Dispose();
}

void MixBannerAds::Teardown()
{
    Dispose();
    DropLast();
}

// --- Showing

bool MixBannerAds::Show(const std::string&)
{
    if (IsLoaded())
        banner->Show();
    return IsLoaded();
}

void MixBannerAds::ShowBanner()
{
    for (const auto& shown : {banner, lastBanner})
        if (shown)
            shown->Show();
}

void MixBannerAds::HideBanner()
{
    for (const auto& hidden : {banner, lastBanner})
        if (hidden)
            hidden->Hide();
}

// The old one takes its room until the next is there, or what makes way for it would jump to and fro.
int MixBannerAds::GetHeight()
{
    const auto& seen = IsLoaded() ? banner : lastBanner;
    return seen ? BannerHeight::InCanvasUnits(seen->HeightInPixels()) : 0;
}
