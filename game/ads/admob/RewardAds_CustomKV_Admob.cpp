/*
 * Supplies what sets the key-value rewarded ad apart: its ad id, the report of a load, the note
 * that the network counted the reward as earned, and the grant after closing. That note goes into
 * the trace and the analytics, while the grant does not look at it.
 */
#include "game/ads/admob/RewardAds_CustomKV_Admob.h"

#include "game/ads/admob/KvAdsDebug.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "services/ads/AdTables.h"

std::string RewardAds_CustomKV_Admob::CurAdsId() const
{
    return AdTables::Get().IdOf("KV_Rewarded");
}

void RewardAds_CustomKV_Admob::RecordLoadSuccess()
{
    // A start time of 0 means none was noted; the report then says 0 seconds, not the whole clock.
    const float seconds = recordStartLoadTime == 0 ? 0 : Now() - recordStartLoadTime;
    Analytics::Record(
        "RVAd_KV_Load_Success",
        {{"startIndex", startIndex}, {"offsetIndex", offsetIndex}, {"loadTime", static_cast<double>(seconds)}});
    GameManager::Event().Fire(nullptr, RewardAdLoadCompleteEventArgs::Create());
}

void RewardAds_CustomKV_Admob::Listen(FullScreenAd& newAd)
{
    newAd.events.Earned = [this](int amount) {
        if (amount > 0)
            Enqueue([this] { isUserEarnedReward = true; });
    };
}

void RewardAds_CustomKV_Admob::GrantAfterClose()
{
    KvAdsDebug::Log(TraceHead("SdkClosed") + Format(" earnedReward={0}", isUserEarnedReward));
    GrantReward(userData);
    // Cleared here so that the next ad does not inherit it, as Listen does not reset it.
    if (std::exchange(isUserEarnedReward, false))
        Analytics::Record("Reward_Ads_Complete");
}

void RewardAds_CustomKV_Admob::Dispose()
{
    CustomKVAds_Admob::Dispose();
    isUserEarnedReward = false;
}
