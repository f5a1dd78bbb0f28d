/*
 * Puts a mock in Firebase's place for as long as a Registration is held, sets the config switches
 * that ads by price read, and lays the player's flag for removed ads aside until Cleanup.
 */
#include "game/tools/ads/MockFirebase.h"

#include "game/ads/AdsCommon.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/AdsModel.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"

void MockFirebase::InjectIntoGameManager()
{
    // The right side of the next line runs first, so without this the old registration would end
    // only after the new one had begun.
    injected = Registration(); // not twice
    injected = GameManager::Firebase().Use(Instance());
}

void MockFirebase::Cleanup()
{
    // This ends the injection alone; values and records in Instance() stay until Reset.
    injected = Registration();
}

void MockFirebase::SetKVDefaults()
{
    SetRemoteConfig("KVGroup_RVAd_Can_Use_Interstitial", true);
    SetRemoteConfig("Remote_KVGroup_ForwardShift", 1.0);
    SetRemoteConfig("Is_Can_Open_FireBase_Json_Ads_Ids", true);
    SetRemoteConfig("Is_Open_Low_Device_Special_Treatment", false);
    SetRemoteConfig("Is_Use_KV_Ads", true);
}

void MockGameManagerPlayerData::InjectIntoGameManager()
{
    // Remembered once, so that a second injection before Cleanup doesn't take the false set below
    // for the player's own choice.
    if (!*originalIsRemoveAds)
        originalIsRemoveAds = AdsModel::Instance().Data.IsRemoveAds;
    AdsModel::Instance().SetRemoveAds(false);
}

void MockGameManagerPlayerData::Cleanup()
{
    // The exchange empties the memory, so a second Cleanup changes nothing.
    if (const std::optional<bool> original = std::exchange(*originalIsRemoveAds, std::nullopt))
        AdsModel::Instance().SetRemoveAds(*original);
}

void MockAdsCommon::SetupForKVTest()
{
    MockFirebase::SetRemoteConfig("Is_Open_Low_Device_Special_Treatment", false);
    MockFirebase::SetRemoteConfig("Is_Use_KV_Ads", true);
}

void MockAdsCommon::VerifyState()
{
    if (AdsCommon::IsSrupLowPerformanceMachine())
        Log::Warning("[MockAdsCommon] 测试状态异常：IsSrupLowPerformanceMachine = {0}（应为 false）。"
                     "此状态下 FirebaseAdsJsonUtil.RecordAdsPrice() 会提前返回，测试无法正常进行。",
                     true);
    if (!AdsCommon::IsUseKVAds())
        Log::Warning("[MockAdsCommon] 测试状态异常：IsUseKVAds = {0}（应为 true）。"
                     "此状态下 KV 广告相关逻辑不会执行。",
                     false);
}

void MockAdsCommon::Reset()
{
    // Reset clears the values, so the defaults must come after it.
    MockFirebase::Reset();
    MockFirebase::SetKVDefaults();
}
