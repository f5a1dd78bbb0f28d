/*
 * Declares what plain interstitials and rewarded ads share: one held ad, answers about its state,
 * and Listen, where each kind hooks up its own events. The format given at construction serves
 * both the request and the reading of the price.
 */
#pragma once

#include "game/ads/admob/IdListAds_Admob.h"
#include "services/ads/FullScreenAd.h"

// Interstitials and rewarded ads of AdMob that name no price. No manager puts them anywhere at present.
class PlainAds_Admob : public IdListAds_Admob {
protected:
    PlainAds_Admob(const Kind& kind, AdFormat format) : IdListAds_Admob(kind), format(format) {}

    void Request() override;
    // False both without an ad and with one that cannot be shown.
    bool HasAd() const override { return ad && ad->CanShow(); }
    bool HasExpired() const override { return ad && ad->HasExpired(); }
    // Call it only while an ad is held; the pointer is not checked here.
    void ShowAd() override { ad->Show(); }
    void ReleaseAd() override;
    void ReadLoadPrice() override;
    std::string Adapter() const override { return ad ? ad->Response().mediationAdapterClassName : ""; }
    std::string IncomeId() const override { return ad ? ad->Response().id : ""; }
    virtual void Listen(FullScreenAd& newAd) = 0;

private:
    void Take(const std::shared_ptr<FullScreenAd>& loaded, const AdError& error);

    const AdFormat format;
    std::shared_ptr<FullScreenAd> ad;
};

class InterstitialAds_AdMob : public PlainAds_Admob {
public:
    InterstitialAds_AdMob();

protected:
    void Listen(FullScreenAd& newAd) override;
    void TellShowFailed(const AdError& error) override;
};

class RewardAds_Admob : public PlainAds_Admob {
public:
    RewardAds_Admob();

protected:
    void Listen(FullScreenAd& newAd) override;
    void TellLoaded() override;
    void TellShowFailed(const AdError& error) override;
    void GrantAfterClose() override;

private:
    // Set through the queue by the Earned event, directly by a failed show; back to false after
    // the close.
    bool isUserEarnedReward = false;
};
