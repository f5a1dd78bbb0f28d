#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/AdsType.h"
#include "game/ads/IAdsManager.h"

#include <set>

class IAdChaseAdapter;

// What all sets of networks share: six units at most, their first loads one after the other, and the choice of the unit
// that shows. One whose price nobody knows yet comes first; then the dearer of the ordinary and the native one, the
// native one if they are equal; then, where that is allowed, the native one of the other kind.
//
// A network stack makes the units, says which ids they load, and starts its networks in Init.
class AdsManagerBase : public Object, public IAdsManager {
public:
    bool IsRemovePopupAds() const override;
    void SetIsRemovePopupAds(bool is) override;
    bool IsInit() const { return isInit; }
    bool IsInitComplete() const override { return isInitComplete; }
    void SetIsInitComplete(bool is) override { isInitComplete = is; }

    void RequestAds() override;
    void ReInitAds() override;
    void Update(float elapseSeconds, float realElapseSeconds) override;

    bool CheckInterstitialAdIsLoaded() override;
    bool CheckRewardedAdIsLoaded() override;
    bool CheckAppOpenAdIsLoaded() override { return IsLoaded(nativeAppOpenAdUnit); }
    double GetInterstitialAdEcpmUsd() override
    {
        return GetBestLoadedEcpmUsd(interstitialAdUnit, nativeInterstitialAdUnit);
    }
    double GetRewardedAdEcpmUsd() override { return GetBestLoadedEcpmUsd(rewardAdUnit, nativeRewardAdUnit); }

    bool ShowInterstitial() override { return ShowInterstitial(nullptr); }
    bool ShowInterstitial(const AdShowAttemptRef& attempt); // null: nobody wants to know the steps
    bool ShowRewardedAd(const std::string& rewardType) override;
    void ShowAppOpenAds() override {}
    bool ShowAppOpenAd();
    bool IsInterstitialAdChaseEnabled() const { return ChaseAdapter(interstitialAdUnit); }

    void ShowBanner() override;
    void HideBanner() override;
    void DestroyBanner() override { ClearBannerAd(); }
    void DestroyBannerAndReLoad() override;
    int GetBannerAdsHeight() override;
    AdsIdList GetNativeBannerHybridFallbackStandardBannerIds() override { return nullptr; }

protected:
    // --- What a network stack says. A unit that is null leaves its format out.
    virtual AdsIdList GetAdsId(AdsType type) = 0; // null: none
    virtual AdUnitRef GetBannerAdUnit() = 0;
    virtual AdUnitRef GetInterstitialAdUnit() = 0;
    virtual AdUnitRef GetRewardedAdUnit() = 0;
    virtual AdUnitRef GetNativeInterstitialAdUnit() { return nullptr; }
    virtual AdUnitRef GetNativeRewardAdUnit() { return nullptr; }
    virtual AdUnitRef GetNativeAppOpenAdUnit() { return nullptr; }
    virtual AdDiagnosticTracker& DiagnosticTracker() const { return AdDiagnosticTracker::Shared(); }

    void InitAllAdUnits();
    void Enqueue(Action action, float delayTime = 0) { adsEventQueue.Add(std::move(action), delayTime); }
    static bool IsLoaded(const AdUnitRef& unit) { return unit && unit->IsLoaded(); }
    static IAdChaseAdapter* ChaseAdapter(const AdUnitRef& unit); // null: it is an ordinary one

    AdUnitRef interstitialAdUnit, rewardAdUnit, bannerAdUnit;
    AdUnitRef nativeInterstitialAdUnit, nativeRewardAdUnit, nativeAppOpenAdUnit;
    bool isInit = false;
    bool isInitComplete = false;

private:
    void CreateAndLoad(AdsType type);
    AdUnitRef& UnitOf(AdsType type);
    static void Drop(AdUnitRef& unit);
    void ClearBannerAd();
    void LoadBannerAnew();

    // --- Choosing
    static double GetBestLoadedEcpmUsd(const AdUnitRef& main, const AdUnitRef& native);
    static int64_t PriceOf(const AdUnitRef& unit) { return unit->GetPrice(); }
    bool IsNativeChosen(bool isRV, const AdUnitRef& main, const AdUnitRef& native) const; // both are loaded
    struct Selection;
    bool TryShowInterstitialUnit(const AdUnitRef& unit, Selection& selection, int64_t chasePrice = -1,
                                 int64_t nativePrice = -1);
    bool ShowWithDiagnostics(AdUnitBase& unit, const AdShowAttemptRef& attempt,
                             const AdDiagnosticAttribution& attribution);
    AdDiagnosticAttribution BuildAttribution(const AdUnitRef& unit, const AdShowAttemptRef& attempt);
    AdDiagnosticAttribution BuildAttributionWithoutBinding(const AdUnitRef& unit,
                                                           const AdShowAttemptRef& attempt) const;
    std::vector<AdUnitRef> LoadedInterstitialUnits() const; // all that could show one now
    AdFallbackSnapshot CaptureFallbackSnapshot(const AdShowAttemptRef& attempt, const AdUnitRef& selected) const;
    void RecordUnexecutedFallback(const Selection& selection);

    AdsEventQueue adsEventQueue;
    std::set<AdsType> requested; // their first load is on its way
};
