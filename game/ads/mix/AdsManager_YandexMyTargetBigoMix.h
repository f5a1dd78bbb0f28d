#pragma once

#include "game/ads/AdsManagerBase.h"
#include "game/ads/mix/MixStack.h"

#include <map>

// The ads of networks that serve where AdMob does not: a banner, interstitials and rewarded ads, from level 8. Each
// kind has one list of ids from all networks, which is tried from the top.
class MixAdsManager : public AdsManagerBase {
public:
    void Init() override;
    void SetChildDirectedTreatment(bool open) override;

protected:
    explicit MixAdsManager(const MixStack& stack) : stack(stack) {}

    AdsIdList GetAdsId(AdsType type) override;
    AdUnitRef GetBannerAdUnit() override;
    AdUnitRef GetInterstitialAdUnit() override;
    AdUnitRef GetRewardedAdUnit() override;

private:
    void InitBigo();
    AdsIdList ReadIds(const char* kind) const; // without the last one, where that is switched off

    const MixStack stack;
    std::map<AdsType, AdsIdList> ids;
};

struct AdsManager_YandexMyTargetBigoMix : MixAdsManager {
    AdsManager_YandexMyTargetBigoMix() : MixAdsManager({"YandexMyTargetBigoMix", true}) {}
};

// These two have fewer networks; nobody chooses them at present.
struct AdsManager_YandexMyTargetMix : MixAdsManager {
    AdsManager_YandexMyTargetMix() : MixAdsManager({"YandexMyTargetMix"}) {}
};
struct AdsManager_Yandex : MixAdsManager {
    AdsManager_Yandex() : MixAdsManager({.name = "Yandex", .isYandexAlone = true}) {}
};
