/*
 * Answers a request for a native AdMob unit by ad type and gives each of the three units its
 * settings. A unit differs from the others mostly in the data its constructor hands to the shared
 * template. That template makes the ad for the current id, hooks its events before loading starts,
 * and later shows and destroys it. A change to loading or showing therefore belongs in the
 * template, and a change to labels, rewards or events belongs here.
 */
#include "game/ads/native/NativeAds_Admob.h"

#include "game/ads/admob/AdsManager_Admob.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

ANSWER(AdsManager_Admob::MakeNative, [](AdsType type) -> AdUnitRef {
    // Any type other than the two tested here ends as an app-open unit, so a new native type needs
    // its own branch before the last return.
    if (type == AdsType::NativeInterstitial)
        return std::make_shared<Interstitial_NativeAds_AdMob>();
    if (type == AdsType::NativeReward)
        return std::make_shared<Reward_NativeAds_AdMob>();
    return std::make_shared<AppOpen_NativeAds_Admob>();
})

Interstitial_NativeAds_AdMob::Interstitial_NativeAds_AdMob()
    : NativeAds_Admob({.name = "Admob Native InterstitialAd",
                       .type = AdsType::NativeInterstitial,
                       .state = "ShowSelfNativeInterstitialAds_Admob",
                       .paidSource = "NativeInterstitialAd",
                       .ttlType = "NativeINT",
                       .paidText = "HandleNativeInterstitialPaidEvent:",
                       .incomeText = "HandleInterstitialPaidEvent",
                       .reward = Reward::WithTag,
                       .stack = "native",
                       .stage = "native_int",
                       .loadedEvent = "NativeInterstitialLoadSuccess"})
{
}

// Announces the load through the game's event system. The override does not call the base version,
// so this event is all that it does.
void Interstitial_NativeAds_AdMob::TellLoaded()
{
    GameManager::Event().Fire(nullptr, InterstitialAdLoadCompleteEventArgs::Create());
}

// The fields are named in the order of their declaration, as C++20 demands, and those left out,
// such as loadedEvent, keep their defaults.
Reward_NativeAds_AdMob::Reward_NativeAds_AdMob()
    : NativeAds_Admob({.name = "Admob Native RewardedAd",
                       .type = AdsType::NativeReward,
                       .state = "ShowSelfNativeRewardedAd_Admob",
                       .paidSource = "NativeRewardedAd",
                       .ttlType = "NativeRV",
                       .paidText = "HandleNativeRewardedAdPaidEvent:",
                       .incomeText = "HandleRewardedAdPaidEvent111",
                       .reward = Reward::Always,
                       .isRV = true,
                       .stack = "crossfill",
                       .stage = "native_rv"})
{
}

void Reward_NativeAds_AdMob::Dispose()
{
    // The base cleans up first, and the diagnostic show is cleared only after that.
    NativeAds_Admob::Dispose();
    ClearDiagnosticShow();
}

// Its paidText equals that of the interstitial unit, so only fields such as ttlType and incomeText
// tell the two apart. AdsLongTermEcpm answers -1 as the threshold of this category.
AppOpen_NativeAds_Admob::AppOpen_NativeAds_Admob()
    : NativeAds_Admob({.name = "Admob Native AppOpen",
                       .type = AdsType::NativeAppOpen,
                       .state = "ShowSelfNativeAppOpenAds_Admob",
                       .paidSource = "AppOpenAds",
                       .ttlType = "NativeAppOpen",
                       .paidText = "HandleNativeInterstitialPaidEvent:",
                       .incomeText = "HandleAppOpenEvent",
                       .loadedEvent = "NativeAppOpenLoadSuccess",
                       .category = AdEcpmCategory::AppOpen})
{
}
