/*
 * Sets up the ads of a mix of networks once the player is far enough, and hands out the unit and
 * the id list for each type. Init reads the lists from the tables under the mix's name and then
 * calls InitAllAdUnits. The MixStack given by the derived manager is copied into each unit, where
 * it decides which network an id goes to. Until Init has passed the level check, GetAdsId has no
 * list to return.
 */
#include "game/ads/AdsCommon.h"
#include "game/ads/AdsComponent.h"
#include "game/ads/AdsManagerBase.h"
#include "game/ads/mix/MixAds.h"
#include "game/ads/mix/MixBannerAds.h"
#include "game/ads/mix/MixStack.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Log.h"
#include "services/ads/AdTables.h"
#include "services/ads/MixNetworks.h"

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
    // The second value is hasBigo: here an id that is neither Yandex's nor starts with 146 goes to
    // Bigo, in the other mixes to myTarget.
    AdsManager_YandexMyTargetBigoMix() : MixAdsManager({"YandexMyTargetBigoMix", true}) {}
};

// These two have fewer networks; nobody chooses them at present.
struct AdsManager_YandexMyTargetMix : MixAdsManager {
    AdsManager_YandexMyTargetMix() : MixAdsManager({"YandexMyTargetMix"}) {}
};
struct AdsManager_Yandex : MixAdsManager {
    AdsManager_Yandex() : MixAdsManager({.name = "Yandex", .isYandexAlone = true}) {}
};

ANSWER(AdsComponent::MakeMixManager, [] { return std::make_unique<AdsManager_YandexMyTargetBigoMix>(); })

void MixAdsManager::Init()
{
    constexpr int FirstLevel = 8;
    // Level 8 passes; level 7 returns with isInit still false, so a later call can succeed. Once
    // one has, further calls do nothing.
    if (isInit || GameManager::PlayerData().NowLevel() < FirstLevel)
        return;
    // Does not wait for Bigo, whose success callback only writes a log line.
    isInit = isInitComplete = true;
    if (stack.hasBigo)
        InitBigo();
    // Filled before InitAllAdUnits, so that GetAdsId already finds a list for each of the three
    // types.
    ids = {{AdsType::Banner, ReadIds("Banner")},
           {AdsType::Interstitial, ReadIds("Interstitial")},
           {AdsType::Reward, ReadIds("Rewarded")}};
    SetChildDirectedTreatment(GameManager::PlayerData().KidMode());
    InitAllAdUnits();
}

void MixAdsManager::InitBigo()
{
    MixNetworks::Get().StartBigo({.applicationId = AdTables::Get().IdOf("Bigo_Application"),
                                  .channel = "gp",
                                  .isDebug = true,
                                  .consentsToGDPR = true,
                                  .consentsToCCPA = true,
                                  .consentsToLGPD = true,
                                  .consentsToCOPPA = true},
                                 [] { Log::Info("Bigo sdk init success"); });
    Log::Info("bigo sdk init Start");
}

AdsIdList MixAdsManager::ReadIds(const char* kind) const
{
    // The key joins mix and kind, such as YandexMyTargetBigoMix_Banner or Yandex_Rewarded, so
    // renaming a stack also changes which lists are read.
    std::vector<std::string> list = AdTables::Get().IdsOf(std::string(stack.name) + "_" + kind);
    if (AdsCommon::IsNoUseYandexLastId())
        list.pop_back();
    return std::make_shared<const std::vector<std::string>>(std::move(list));
}

void MixAdsManager::SetChildDirectedTreatment(bool open)
{
    MixNetworks::Get().hasUserConsentForYandex = open;
}

AdsIdList MixAdsManager::GetAdsId(AdsType type)
{
    const auto found = ids.find(type);
    // Null, not an empty list, for a type without one; the units' LoadAd checks for both.
    return found == ids.end() ? nullptr : found->second;
}

AdUnitRef MixAdsManager::GetBannerAdUnit()
{
    return std::make_shared<MixBannerAds>(stack);
}

AdUnitRef MixAdsManager::GetInterstitialAdUnit()
{
    return std::make_shared<MixAds>(stack, false);
}

AdUnitRef MixAdsManager::GetRewardedAdUnit()
{
    return std::make_shared<MixAds>(stack, true);
}
