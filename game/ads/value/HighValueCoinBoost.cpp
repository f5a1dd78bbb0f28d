/*
 * Raises a coin multiple when the feature is switched on and a rewarded ad of high value is ready.
 */
#include "game/ads/value/HighValueCoinBoost.h"

#include "game/ads/AdsComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

bool HighValueCoinBoost::TryBoost(int& coinMultiple)
{
    // HasAds must come before Ads, which is only asked for once it is known to be there.
    if (!RemoteConfig::Bool("HighValue_RV_Coin_Enable", false) || !GameManager::HasAds() ||
        !GameManager::Ads().IsHighValueRewardedAdReady())
        return false;
    const int multiple = static_cast<int>(RemoteConfig::Long("HighValue_RV_Coin_Multiple", 10));
    if (multiple <= 0)
        return false;
    // With a setting of 10, a multiple of 5 becomes 10, while 20 stays 20 and the answer is still
    // true.
    coinMultiple = std::max(coinMultiple, multiple);
    return true;
}
