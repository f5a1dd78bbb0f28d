/*
 * Holds one full-screen ad and turns what the network reports into calls of the id-list base
 * class. Request asks for an ad, Take stores the answer and hooks up its events, and WhenLoaded
 * then tells the base. After that, payment, closing and failure each lead back to the base through
 * those events. The two subclasses add a table of texts and settings, their own listeners and what
 * a failed show brings.
 */
#include "game/ads/admob/PlainAds_Admob.h"

#include "game/ads/admob/AdmobUtils.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

// --- Both

void PlainAds_Admob::Request()
{
    // The callback uses this unit, so WhileAlive ties the answer to its life.
    FullScreenAd::Load({.network = "AdMob", .format = format, .unitId = CurAdsId()},
                       WhileAlive(this, [this](const std::shared_ptr<FullScreenAd>& loaded, const AdError& error) {
                           Take(loaded, error);
                       }));
}

void PlainAds_Admob::Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error)
{
    if (!loaded)
        return WhenLoadFailed(error);
    // The former ad is destroyed before the new one takes its place; merely overwriting the
    // pointer would skip Destroy.
    ReleaseAd();
    ad = loaded;
    ad->events.Paid = [this](const AdPaid& paid) { WhenPaid(paid); };
    ad->events.Closed = [this] { WhenClosed(); };
    ad->events.Failed = [this](const AdError& failure) { WhenShowFailed(failure); };
    // All handlers are in place before WhenLoaded, so no event of a show can come too early for
    // them.
    Listen(*ad);
    WhenLoaded();
}

void PlainAds_Admob::ReleaseAd()
{
    // The member is already null when Destroy runs, and a second release does nothing.
    if (const auto released = std::exchange(ad, nullptr))
        released->Destroy();
}

void PlainAds_Admob::ReadLoadPrice()
{
    AdmobUtils::RecordAdRevenueOnLoad(format == AdFormat::Rewarded ? AdsType::Reward : AdsType::Interstitial,
                                      ad->Response(),
                                      [this](const std::string& raw, double usd) { SetAdLoadRevenue(raw, usd); });
}

// --- Interstitials

InterstitialAds_AdMob::InterstitialAds_AdMob()
    : PlainAds_Admob({.name = "Admob InterstitialAd",
                      .type = AdsType::Interstitial,
                      .state = "ShowInterstitialAds_Admob",
                      .paidSource = "InterstitialAd",
                      .ttlType = "INT",
                      .paidText = "HandleInterstitialPaidEvent:",
                      .incomeText = "HandleInterstitialPaidEvent",
                      .stack = "custom_kv",
                      .source = "admob"},
                     AdFormat::Interstitial)
{
}

void InterstitialAds_AdMob::Listen(FullScreenAd& newAd)
{
    newAd.events.Opened = [this] { showing.Record("sdk_opened", "opened"); };
    newAd.events.Impression = [this] { showing.Record("sdk_impression", "impression"); };
}

void InterstitialAds_AdMob::TellShowFailed(const AdError& error)
{
    Log::Error("Admob InterstitialAd Failed To Show..." + error.message);
}

// --- Rewarded ads

RewardAds_Admob::RewardAds_Admob()
    : PlainAds_Admob({.name = "Admob RewardedAd",
                      .type = AdsType::Reward,
                      .state = "ShowRewardAds_Admob",
                      .paidSource = "RewardedAd",
                      .ttlType = "RV",
                      .paidText = "HandleRewardedAdPaidEvent:",
                      .incomeText = "HandleRewardedAdPaidEvent111",
                      .noIdsText = " adUnitId is invalid",
                      .failedToLoadText = " Failed To Load,Reason ",
                      .reward = Reward::Always,
                      .isRV = true,
                      .incomeEvent = "RV_Ads_Income_Memosize"},
                     AdFormat::Rewarded)
{
}

void RewardAds_Admob::Listen(FullScreenAd& newAd)
{
    // A new ad starts unearned, whatever the last one left behind.
    isUserEarnedReward = false;
    newAd.events.Earned = [this](int amount) {
        // The network may call from any thread, so the flag is set through the queue. An amount of
        // 0 leaves it false.
        if (amount > 0)
            Enqueue([this] { isUserEarnedReward = true; });
    };
}

void RewardAds_Admob::TellLoaded()
{
    GameManager::Event().Fire(nullptr, RewardAdLoadCompleteEventArgs::Create());
}

// The player has done what was asked.
void RewardAds_Admob::TellShowFailed(const AdError& error)
{
    Log::Error(CurAdsId() + " RewardedAd Failed To Show,Reason ..." + error.message);
    isUserEarnedReward = true;
}

void RewardAds_Admob::GrantAfterClose()
{
    // The flag plays no part in the base call. It only picks between the event and the warning,
    // and is cleared for the next show.
    IdListAds_Admob::GrantAfterClose();
    if (std::exchange(isUserEarnedReward, false))
        Analytics::Record("Reward_Ads_Complete");
    else
        Log::Warning("User not earned reward!");
}
