#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Question.h"
#include "engine/core/Value.h"
#include "game/ads/IAdsManager.h"
#include "game/ads/diagnostics/AdShowAttemptContext.h"
#include "game/ads/diagnostics/AdShowGateEvaluator.h"
#include "game/ads/value/AdsLongTermEcpm.h"
#include "game/framework/GameFrameworkComponent.h"

#include <memory>
#include <string>

// GameManager::Ads(): the one service through which the game uses advertising. Ads start by themselves, some seconds
// after the game; until then, and where there are none, every question is answered by "nothing there".
//
// For an ad that players choose for a reward, see RewardedAd.
class AdsComponent : public GameFrameworkComponent {
public:
    // --- Starting
    void Init();
    bool IsInitComplete() const;
    void RequestAds(); // each time the map is entered: more ads may be due
    void ReInitAds();
    void KeepAtHand(); // from now on a rewarded ad is always ready, and no others come: for looking around

    // --- Rewarded ads
    bool CheckRewardedAdIsLoaded() const;
    bool ShowRewardedAd(const std::string& rewardType); // true: one is on its way; RewardedAd tells what becomes of it
    bool IsRewardOnItsWay() const { return isRewardOnItsWay; } // the ad was shown
    double GetRewardedAdEcpmUsd() const;                       // -1: there is none, or nobody knows
    bool IsHighValueRewardedAdReady() const;

    // --- Interstitials
    bool CheckInterstitialAdIsLoaded() const;
    void ShowInterstitialAd(Action finishAction); // which always follows, at once when there is no ad
    double GetInterstitialAdEcpmUsd() const;
    bool IsHighValueInterstitialAdReady() const;
    AdShowGateResult RecordShowInterstitialFail();

    // --- Ads that greet whoever comes back to the game
    bool CheckAppOpenAdIsLoaded() const;

    // --- What ads bring in the long run, in dollars for a thousand views
    double GetLongTermAverageEcpmUsd(AdEcpmCategory category) const; // -1: there were too few
    double GetHighValueThresholdEcpmUsd(AdEcpmCategory category) const;

    // --- The banner. Screens that need the whole height hide it while they are open.
    void ShowBanner();
    void HideBanner();
    void DestroyBanner();
    void DestroyBannerAndReLoad();
    int BannerAdsHeight() const; // canvas units at the foot of the screen; 0: there is none
    bool IsBannerAdInHideStatus() const { return isBannerHidden; }
    AdsIdList GetNativeBannerHybridFallbackStandardBannerIds() const;

    // --- The player
    bool IsRemovePopupAds() const; // only rewarded ads are left: whatever was bought does that
    void SetIsRemovePopupAds(bool is);
    void SetChildDirectedTreatment(bool open);

    // Stacks of networks that are made elsewhere.
    static inline Question<std::unique_ptr<IAdsManager>()> MakeMixManager{[] { return nullptr; }}; // without AdMob
    static inline Question<void()> StartCloudX{[] {}};

protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    Routine WaitForRemoteConfig();
    Routine DelayTime(float delayTime);
    void InitAdsManager();
    void Cover(float seconds);
    void StayCovered(float seconds);
    void OnApplicationFocus(bool hasFocus);
    void ShowAppOpenAds();
    void RewardedAdIsDue(const std::string& rewardType);
    void RewardEarned(const Value& tag);
    void InterstitialIsDue(const AdShowAttemptRef& attempt);
    void GoOn();
    void GoOnWithin(float seconds);
    bool ShowInterstitial(const AdShowAttemptRef& attempt);
    void CountInterstitial();
    AdShowReadyResult CheckReady(const AdShowAttemptRef& attempt, const char* step);
    bool IsHighValue(AdEcpmCategory category, double adEcpm) const;
    bool MayWatchToday() const;

    std::unique_ptr<IAdsManager> adsManager;
    bool isIniting = false;
    bool isBannerHidden = false;
    bool isRewardOnItsWay = false;
    int patience = 0; // the task that waits no longer for it
    int untilUncovered = 0;
    Action next; // what follows the interstitial
    int untilNext = 0;
    double recordInitTime = 0;

    FIELDS(AdsComponent, GameFrameworkComponent)
};
