#include "game/ads/mix/MixAds.h"

#include "game/ads/AdsCommon.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

std::string MixAds::Name() const
{
    return std::string(stack.NetworkOf(CurAdsId())) + (isRV ? " RewardedAd" : " InterstitialAd");
}

// --- Loading

void MixAds::LoadAd(const AdsIdList& ids)
{
    if (!BeginLoad(std::string(stack.name) + (isRV ? " RewardedAd" : " InterstitialAd"), ids))
        return;
    ReleaseAd();
    FullScreenAd::Load(
        {.network = stack.NetworkOf(CurAdsId()),
         .format = isRV ? AdFormat::Rewarded : AdFormat::Interstitial,
         .unitId = CurAdsId()},
        WhileAlive(this, [this, id = CurAdsId()](const std::shared_ptr<FullScreenAd>& loaded, const AdError& error) {
            if (id == CurAdsId() && !isLoad) // else it was given up meanwhile
                Take(loaded, error);
        }));
}

void MixAds::Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error)
{
    if (loaded)
        Enqueue([this, loaded] { HandleLoaded(loaded); });
    else
        Enqueue([this, error] { HandleFailedToLoad(error); });
}

void MixAds::HandleLoaded(const std::shared_ptr<FullScreenAd>& loaded)
{
    ReleaseAd();
    ad = loaded;
    if (isRV && MixStack::IsYandexAdsId(CurAdsId()))
        ad->events.Earned = [this](int) { isUserEarnedReward = true; };
    ad->events.Closed = [this] { Enqueue([this] { EndShow(isUserEarnedReward); }); };
    ad->events.Failed = [this](const AdError& error) {
        Log::Error(Name() + " Failed To Show..." + error.message);
        Enqueue([this] { EndShow(true); });
    };
    isLoad = true;
    Log::Info(Name() + " Loaded...");
    AdsIdModel->LoadSuccess();
    if (isRV)
        GameManager::Event().Fire(nullptr, RewardAdLoadCompleteEventArgs::Create());
}

void MixAds::HandleFailedToLoad(const AdError& error)
{
    Log::Info(Name() + " FailedToLoad..." + CurAdsId() + "...Error:" + error.message);
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(AdsIds());
}

void MixAds::ReleaseAd()
{
    if (const auto released = std::exchange(ad, nullptr))
        released->Destroy();
}

void MixAds::Dispose()
{
    isLoad = false;
    isUserEarnedReward = false;
    ReleaseAd();
    AdUnitBase::Dispose();
}

// --- Showing

bool MixAds::Show(const std::string& tag)
{
    if (!IsLoaded())
        return false;
    userData = tag;
    BeginShow(isRV ? "ShowRewardAds_Yandex" : "ShowInterstitialAds_Yandex");
    try {
        ad->Show();
    } catch (const std::exception& error) { // as if it had closed
        Log::Error(Name() + " Failed To Show..." + error.what());
        Enqueue([this] { EndShow(false); });
    }
    return true;
}

void MixAds::EndShow(bool hasEarned)
{
    AdsCommon::NotifyFullscreenAdClosed();
    Log::Info(Name() + " Closed...");
    if (isRV) {
        GrantReward(userData);
        if (hasEarned)
            Analytics::Record("Reward_Ads_Complete");
        else
            Log::Warning("User not earned reward!");
    }
    Dispose();
    ReloadLater(AdsIds());
}
