#pragma once

#include "engine/core/Question.h"
#include "game/ads/AdsManagerBase.h"
#include "game/ads/chase/AdChaseFallbackAnchor.h"

#include <optional>

// The ads of AdMob and of the networks behind it. Players are left alone until level 3; then they are asked for
// consent, and ads begin to load. Interstitials and rewarded ads are asked for by price: one after the other from a
// ladder, or, where it is switched on and the device has the memory, by the chase.
class AdsManager_Admob : public AdsManagerBase {
public:
    void Init() override;
    void SetChildDirectedTreatment(bool open) override;
    bool CheckRewardedAdIsLoaded() override;
    bool ShowRewardedAd(const std::string& rewardType) override;
    void ShowAppOpenAds() override;
    AdsIdList GetNativeBannerHybridFallbackStandardBannerIds() override;
    AdsIdList GetStandardAdmobBannerAdUnitIds() const;
    bool ReadRemoveAdsForRescue() const { return IsRemovePopupAds(); } // then no interstitial stands in for anything

    static bool If_Use_NativeBanner();
    static bool If_Use_NativeInterstitial();
    static bool If_Use_NativeRewardAds();

    // --- Whether the chase serves this run
    static void ReloadAdChaseEnableSetting(); // decides it anew, for units that are made from then on
    static bool IsAdChaseMemoryAllowed(int& memMb, int& stage1MinMb); // what the device has, and what it takes

    // Whether a question that nobody expects may come up now.
    static inline Question<bool()> IsQuietMoment{[] { return true; }};

    // Units that are made elsewhere. None: the place stays empty, or goes to an ordinary unit.
    using ReadAnchor = std::function<AdChaseFallbackAnchor()>;
    static inline Question<AdUnitRef(bool isRV, ReadAnchor)> MakeChase{[](bool, ReadAnchor) { return nullptr; }};
    static inline Question<AdUnitRef(AdsType type)> MakeNative{[](AdsType) { return nullptr; }};

protected:
    AdsIdList GetAdsId(AdsType type) override;
    AdUnitRef GetBannerAdUnit() override;
    AdUnitRef GetInterstitialAdUnit() override;
    AdUnitRef GetRewardedAdUnit() override;
    AdUnitRef GetNativeInterstitialAdUnit() override;
    AdUnitRef GetNativeRewardAdUnit() override;
    AdUnitRef GetNativeAppOpenAdUnit() override;

private:
    void AskForConsent();
    void ShowConsentForm();
    void ConsentIsKnown(const std::string& formError);
    void TellAnalytics();
    void StartNetwork();
    AdUnitRef ResolveUnit(bool isRV);
    bool ShowInterstitialForReward(const std::string& rewardType);
    bool IsInterstitialReadyForReward() const;

    // --- What the chase may start from
    static bool IsChaseEnabled();
    static AdChaseFallbackAnchor ReadLoadEstimateAnchor(const AdUnitRef& unit, AdChaseFallbackAnchorSource source);
    AdChaseFallbackAnchor ReadIntFallbackAnchor() const;
    AdChaseFallbackAnchor ReadRvFallbackAnchor() const;

    static inline PerGame<std::optional<bool>> adChaseEnabled; // none: not decided yet
    bool IsUseKVGroupInterstitial = false;                     // an interstitial may stand in for a rewarded ad
    std::weak_ptr<AdUnitBase> kvInterstitialAdUnit;
};
