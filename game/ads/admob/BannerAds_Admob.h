#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/framework/PerGame.h"
#include "services/ads/BannerAd.h"

// What the banners of AdMob share: a strip as wide as the screen.
class BannerAdsBase_Admob : public AdUnitBase {
public:
    bool IsLoaded() override { return bannerAd && isLoad; }
    bool Show(const std::string& userData) override;
    int GetHeight() override;

protected:
    void MakeBanner();
    void DestroyBanner();
    void HideIfHidden() const; // as the screens have asked meanwhile
    virtual void HandleLoaded() = 0;
    virtual void HandleFailed(const AdError& error) = 0;
    virtual const char* PaidSource() const { return "BannerAd"; }

    std::shared_ptr<BannerAd> bannerAd;

private:
    void CountPaid(const AdPaid& paid) const;
};

// The banner at the foot of the screen.
class BannerAds_Admob : public BannerAdsBase_Admob {
public:
    void LoadAd(const AdsIdList& ids) override;
    void Dispose() override;
    void ShowBanner() override;
    void HideBanner() override;

    bool SuppressAutoReloadOnLoadFailed = false;

protected:
    void HandleLoaded() override;
    void HandleFailed(const AdError& error) override;

private:
    bool TryDestroyBannerOnFdFuse();

    bool isShow = true;
    static inline PerGame<bool> fdSizeFused; // no more banners: too many files are open
};
