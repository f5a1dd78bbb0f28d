/*
 * Supplies what sets the key-value interstitial apart: its ad id, the event fired after a load,
 * two marks put on the running show, and the reward for a show that carried a tag.
 */
#include "game/ads/admob/InterstitialAds_CustomKV_AdMob.h"

#include "game/ads/admob/KvAdsDebug.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "services/ads/AdTables.h"

std::string InterstitialAds_CustomKV_AdMob::CurAdsId() const
{
    return AdTables::Get().IdOf("KV_Interstitial");
}

void InterstitialAds_CustomKV_AdMob::RecordLoadSuccess()
{
    GameManager::Event().Fire(nullptr, InterstitialAdLoadCompleteEventArgs::Create());
}

void InterstitialAds_CustomKV_AdMob::Listen(FullScreenAd& newAd)
{
    newAd.events.Opened = [this] { showing.Record("sdk_opened", "opened"); };
    newAd.events.Impression = [this] { showing.Record("sdk_impression", "impression"); };
}

void InterstitialAds_CustomKV_AdMob::GrantAfterClose()
{
    constexpr float Pause = 0.4f;
    KvAdsDebug::Log(TraceHead("SdkClosed"));
    if (userData.empty())
        return;
    // The exchange empties the tag before the grant, so one tag is granted once.
    GrantReward(std::exchange(userData, ""), Pause);
}
