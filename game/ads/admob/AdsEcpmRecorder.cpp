/*
 * Turns the income of one view into dollars for a thousand views and spreads it: to the last price
 * held here, to the last prices of CustomKVManager and to those who listen for the refresh event.
 * A paid view also enters the long-term record, while a failed load only lowers the remembered
 * price.
 */
#include "game/ads/admob/AdsEcpmRecorder.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/AdsEcpmRefreshEventArgs.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"

float AdsEcpmRecorder::NormalizeToEcpm(float micros)
{
    constexpr float Highest = 9999;
    // Millionths for one view, times a thousand views, over a million: 2500 becomes 2.5.
    const float ecpm = micros / 1000;
    return ecpm <= 0 ? 0 : ecpm > Highest ? Highest : ecpm;
}

std::optional<float> AdsEcpmRecorder::Remember(float micros, bool isRV, bool isNative)
{
    if (AdsCommon::IsSrupLowPerformanceMachine())
        return std::nullopt;
    const float ecpm = NormalizeToEcpm(micros);
    (isRV ? last->rvAdsPrice : last->interAdsPrice) = ecpm;
    Log::Info("RecordAdsPrice:{0}", static_cast<double>(ecpm));
    CustomKVManager::Ecpms& targets = CustomKVManager::LastEcpms();
    if (isRV)
        (isNative ? targets.NativeRewardedAdsEcpm : targets.RewardedAdsEcpm) = ecpm;
    else
        (isNative ? targets.NativeInterstitialAdsEcpm : targets.InterstitialAdsEcpm) = ecpm;
    GameManager::Event().Fire(nullptr, AdsEcpmRefreshEventArgs::Create(isRV));
    return ecpm;
}

void AdsEcpmRecorder::RecordAdsPrice(int64_t paidMicros, bool isRV, bool isNative,
                                     std::optional<AdEcpmCategory> category)
{
    const auto usual = isRV ? AdEcpmCategory::RewardedVideo : AdEcpmCategory::Interstitial;
    if (const std::optional<float> ecpm = Remember(static_cast<float>(paidMicros), isRV, isNative))
        AdsLongTermEcpm::Record(category.value_or(usual), *ecpm);
}

void AdsEcpmRecorder::FailRecordAdsPrice(bool isRV)
{
    constexpr float Less = 0.5f;
    // A last price of 8 goes back in as 4000 and is kept as 4. The starting 20000 would give
    // 10000, so it is capped at 9999.
    if (RemoteConfig::Bool("Is_Open_Fail_Ads_Price_Change", false))
        Remember(LastEcpm(isRV) * 1000 * Less, isRV, false);
}
