#pragma once

#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/admob/IdListAds_Admob.h"
#include "game/ads/native/NativeAd.h"

// A unit whose ads are drawn by our own classes on the system's side. An ad lives for one load and one show.
template <class Ad> class NativeAds_Admob : public IdListAds_Admob {
protected:
    using IdListAds_Admob::IdListAds_Admob;

    void Request() override
    {
        nativeAd = std::make_unique<Ad>(CurAdsId());
        nativeAd->news->OnAdLoaded.Add([this] { WhenLoaded(); });
        nativeAd->news->OnAdFailedToLoad.Add([this](const AdError& error) { WhenLoadFailed(error); });
        nativeAd->news->OnAdClosed.Add([this] { WhenClosed(); });
        nativeAd->news->OnPaidEvent.Add([this](const AdPaid& paid) { WhenPaid(paid); });
        nativeAd->news->OnAdFailedToShow.Add([this](const AdError& error) { WhenShowFailed(error); });
        nativeAd->LoadAd();
    }
    bool HasAd() const override { return nativeAd != nullptr; }
    bool HasExpired() const override { return nativeAd && nativeAd->HasExpired(); }
    void ShowAd() override { nativeAd->Show(); }
    void ReleaseAd() override
    {
        if (const auto released = std::exchange(nativeAd, nullptr))
            released->Destroy();
    }
    void ReadLoadPrice() override
    {
        AdmobUtils::RecordAdRevenueOnLoad(kind.type, nativeAd->GetMediationLoadValue(),
                                          [this](const std::string& raw, double usd) { SetAdLoadRevenue(raw, usd); });
    }
    std::string Adapter() const override { return nativeAd ? nativeAd->GetMediationAdapterClassName() : ""; }
    std::string IncomeId() const override { return nativeAd ? nativeAd->GetAdUnitId() : ""; }

private:
    std::unique_ptr<Ad> nativeAd;
};

// Shown with a tag, it stands in for a rewarded ad.
class Interstitial_NativeAds_AdMob : public NativeAds_Admob<NativeAd> {
public:
    Interstitial_NativeAds_AdMob();

protected:
    void TellLoaded() override;
};

class Reward_NativeAds_AdMob : public NativeAds_Admob<NativeRVAd> {
public:
    Reward_NativeAds_AdMob();
    void Dispose() override;
};

// Greets whoever comes back to the game.
class AppOpen_NativeAds_Admob : public NativeAds_Admob<NativeAppOpenAd> {
public:
    AppOpen_NativeAds_Admob();
};
