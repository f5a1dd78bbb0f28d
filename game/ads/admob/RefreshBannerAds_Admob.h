#pragma once

#include "game/ads/admob/BannerAds_Admob.h"

// A banner that asks for another ad after so many frames. Screens cannot hide it.
class RefreshBannerAds_Admob : public BannerAdsBase_Admob {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void LoadAd(const AdsIdList& ids) override;
    void Dispose() override;
    void Clear(); // nothing is asked for any more; the strip stays

protected:
    void HandleLoaded() override;
    void HandleFailed(const AdError& error) override;
    virtual const char* Name() const { return "Admob BannerAd"; } // in messages
    virtual void Request();                                       // an ad for CurAdsId

private:
    int RefreshFrameCount();

    int recordShowFrameCount = 0; // when it was loaded; 0: it was not
    int refreshFrameCount = -1;
};
