/*
 * Clears what is known of ads' prices between tests, and turns a map of values and target prices
 * into an iLar2 ladder.
 */
#include "game/tools/ads/CustomKVManagerTestHelper.h"

#include "game/ads/admob/AdsEcpmRecorder.h"
#include "services/ads/AdTables.h"

#include <algorithm>

void CustomKVManagerTestHelper::ResetAll()
{
    ResetCustomKVManager();
    ResetFirebaseAdsJsonUtil();
}

void CustomKVManagerTestHelper::ResetFirebaseAdsJsonUtil()
{
    AdsEcpmRecorder::Reset();
}

void CustomKVManagerTestHelper::SeedILar2TargetEcpm(bool isRV, const std::map<std::string, float>& targets)
{
    const std::string place = AdTables::Get().IdOf(isRV ? "iLar2_Rewarded" : "iLar2_Interstitial");
    CustomKVManager::Ladder ladder;
    for (const auto& [value, ecpm] : targets)
        ladder.push_back({ecpm, "userilarNA", value, place});
    // The map yields its entries sorted by value, not by price, so they are put dearest first
    // here; equal prices keep the map's order.
    std::ranges::stable_sort(ladder, std::greater(), &CustomKVManager::CustomKVGroup::TargetEcpm);
    CustomKVManager::SetGroups(isRV, KvGroupSet::iLar2, std::move(ladder));
}
