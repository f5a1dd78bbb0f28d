/*
 * Loads and shows one full-screen ad at a time, with isRV choosing between interstitial and
 * rewarded. LoadAd asks the network of the next id, Take drops stale answers, and HandleLoaded or
 * HandleFailedToLoad does the rest from the queue. Closing, a failed show and an exception all
 * lead to NotifyFullscreenAdClosed, then the reward if the ad is a rewarded one, then LoadAnew,
 * which disposes and schedules the next load.
 */
#include "game/ads/mix/MixAds.h"

#include "game/ads/AdsCommon.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

std::string MixAds::NameFor(const std::string& id) const
{
    return stack.NetworkOf(id) + (isRV ? " RewardedAd" : " InterstitialAd");
}

// --- Loading

void MixAds::LoadAd(const AdsIdList& ids)
{
    const AdsIdList wanted = ids ? ids : AdsIds();
    const std::string name = std::string(stack.name) + (isRV ? " RewardedAd" : " InterstitialAd");
    if (!wanted || wanted->empty())
        return Log::Error(name + " adUnitId is invalid" + (isRV ? "" : "!"));
    if (IsLoaded())
        return Log::Error(name + " adUnitId already load:" + adId);
    const std::string id = BeginLoadOfNext(wanted, name);
    if (id.empty())
        return;
    ReleaseAd();
    FullScreenAd::Load(
        {.network = stack.NetworkOf(id), .format = isRV ? AdFormat::Rewarded : AdFormat::Interstitial, .unitId = id},
        WhileAlive(this, [this, id](const Ad& loaded, const AdError& error) { Take(id, loaded, error); }));
}

// An answer counts while its load is waited for. The loader of Yandex serves all loads: its ad is welcome later, too.
void MixAds::Take(const std::string& id, const Ad& loaded, const AdError& error)
{
    // A late failure for an id no longer due is dropped, or it would dispose of the load now under
    // way. A late Yandex ad passes only while isLoad is false.
    if (isLoad || (id != CurAdsId() && !(loaded && MixStack::IsYandexAdsId(id))))
        return;
    if (loaded)
        Enqueue([this, id, loaded] { HandleLoaded(id, loaded); });
    else
        Enqueue([this, id, error] { HandleFailedToLoad(id, error); });
}

void MixAds::HandleLoaded(const std::string& id, const Ad& loaded)
{
    // isLoad is set only further down, so two answers can pass Take before the first is handled;
    // the earlier ad is destroyed here.
    ReleaseAd();
    ad = loaded;
    adId = id;
    const bool isYandex = MixStack::IsYandexAdsId(id);
    if (isYandex && isRV)
        ad->events.Earned = [this](int) { isUserEarnedReward = true; };
    if (stack.NetworkOf(id) == MixStack::MyTarget)
        ad->events.Opened = [this] {
            Log::Info("{0} {1} Displayed...", MixStack::MyTarget, isRV ? "RewardAd" : "InterstitialAd");
        };
    ad->events.Closed = [this] { Enqueue([this] { EndShow(); }); };
    // Yandex goes to HandleFailedToShow, which counts the reward as earned. The others end as if
    // closed, where isUserEarnedReward is still false and the analytics get no record.
    ad->events.Failed = [this, isYandex](const AdError& problem) {
        GameManager::CurState = ""; // nobody has left the game
        Enqueue([this, isYandex, problem] { isYandex ? HandleFailedToShow(problem) : EndShow(); });
    };
    isLoad = true;
    Log::Info(NameFor(id) + " Loaded...");
    AdsIdModel->LoadSuccess();
    if (isRV)
        GameManager::Event().Fire(nullptr, RewardAdLoadCompleteEventArgs::Create());
}

void MixAds::HandleFailedToLoad(const std::string& id, const AdError& error)
{
    Log::Info(NameFor(id) + (isRV ? " Failed To Load,Reason " : " FailedToLoad...") + id + "...Error:" + error.message);
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(AdsIds());
}

void MixAds::ReleaseAd()
{
    // The member is emptied before Destroy, so IsLoaded is already false if Destroy calls back.
    if (const Ad released = std::exchange(ad, nullptr))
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
        GameManager::CurState = "";
        Log::Error(NameFor(adId) + " Failed To Show..." + error.what());
        // Show still returns true, and the queued EndShow grants the reward and loads the next ad.
        Enqueue([this] { EndShow(); });
    }
    return true;
}

void MixAds::EndShow()
{
    const bool isBigo = stack.NetworkOf(adId) == MixStack::Bigo;
    AdsCommon::NotifyFullscreenAdClosed();
    if (isBigo || !isRV)
        Log::Info(NameFor(adId) + " Closed...");
    // Must come before LoadAnew, whose Dispose clears isUserEarnedReward.
    if (isRV)
        Reward(isUserEarnedReward);
    if (isRV && !isUserEarnedReward && !isBigo)
        Log::Warning("User not earned reward!");
    LoadAnew();
}

void MixAds::HandleFailedToShow(const AdError& error)
{
    AdsCommon::NotifyFullscreenAdClosed();
    Log::Error((isRV ? "YandexRewardedAd Failed To Show,Reason ..." : "Yandex InterstitialAd Failed To Show...") +
               error.message);
    if (isRV)
        Reward(true);
    LoadAnew();
}

void MixAds::Reward(bool hasEarned)
{
    // Granted in either case; hasEarned only decides whether the analytics count a completed ad.
    GrantReward(userData);
    if (hasEarned)
        Analytics::Record("Reward_Ads_Complete");
}

void MixAds::LoadAnew()
{
    Dispose();
    ReloadLater(AdsIds());
}
