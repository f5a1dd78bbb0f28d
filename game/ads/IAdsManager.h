#pragma once

#include "game/ads/AdsIdModel.h"

#include <string>

// The ads of one set of networks, as the facade sees them.
class IAdsManager {
public:
    virtual ~IAdsManager() = default;
    virtual bool IsRemovePopupAds() const = 0;
    virtual void SetIsRemovePopupAds(bool is) = 0; // true: what pops up by itself is gone for good
    virtual bool IsInitComplete() const = 0;
    virtual void SetIsInitComplete(bool is) = 0;

    virtual void Init() = 0;       // repeatedly; starts the networks once
    virtual void RequestAds() = 0; // loads what is due by now
    virtual void ReInitAds() = 0;
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void SetChildDirectedTreatment(bool open) = 0;

    virtual bool CheckInterstitialAdIsLoaded() = 0;
    virtual bool CheckRewardedAdIsLoaded() = 0;
    virtual bool CheckAppOpenAdIsLoaded() = 0;
    virtual double GetInterstitialAdEcpmUsd() = 0; // -1: none, or nobody knows
    virtual double GetRewardedAdEcpmUsd() = 0;
    virtual bool ShowInterstitial() = 0;
    virtual bool ShowRewardedAd(const std::string& rewardType) = 0;
    virtual void ShowAppOpenAds() = 0;

    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
    virtual void DestroyBanner() = 0;
    virtual void DestroyBannerAndReLoad() = 0;
    virtual int GetBannerAdsHeight() = 0; // in canvas units; 0: there is none
    virtual AdsIdList GetNativeBannerHybridFallbackStandardBannerIds() = 0;
};
