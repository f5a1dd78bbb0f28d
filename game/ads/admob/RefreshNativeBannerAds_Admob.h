#pragma once

#include "game/ads/admob/RefreshBannerAds_Admob.h"

// The same with a native ad, which the network draws by a template of ours. Each request brings another one; the old
// one stays until then. It lies over the game: nothing makes room for it. No manager puts it anywhere at present.
class RefreshNativeBannerAds_Admob : public RefreshBannerAds_Admob {
public:
    bool Show(const std::string& userData) override;
    void Dispose() override;
    int GetHeight() override { return 0; }

protected:
    void HandleLoaded() override;
    void HandleFailed(const AdError& error) override;
    const char* Name() const override { return "Admob NativeBannerAd"; }
    const char* PaidSource() const override { return "NativeBannerAd"; }
    void Request() override;

private:
    void RenderAd();
    void DropLast();

    std::shared_ptr<BannerAd> lastAd; // seen until the next one is there
};
