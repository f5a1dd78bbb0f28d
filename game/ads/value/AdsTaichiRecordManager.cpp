/*
 * Takes ad payments from several sources, brings them to dollars and feeds them to the daily
 * record and to a set of running totals. Each step in the table has its own saved total, which is
 * reported and emptied when it reaches the step's threshold. A step can therefore be reported many
 * times.
 */
#include "game/ads/value/AdsTaichiRecordManager.h"

#include "game/ads/value/AdsPriceRecord.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/saves/PlayerPrefsPro.h"

#include <cmath>

namespace {

struct Step {
    const char* eventName;
    float threshold; // dollars
};
constexpr Step TotalAdsRevenue[] = {{"Total_Ads_Revenue_001", 0.01f},
                                    {"Total_Ads_Revenue_002", 0.02f},
                                    {"Total_Ads_Revenue_003", 0.03f},
                                    {"Total_Ads_Revenue_005", 0.05f},
                                    {"Total_Ads_Revenue_01", 0.1f}};

// Sends the sum that was gathered, not the threshold, so the value can be higher than the event
// name suggests.
void Report(const char* eventName, float value)
{
    const auto total = static_cast<double>(value);
    Log::Info("Taichi：：RecordMessageByEvent:：eventName:{0}:newTotal:{1}", eventName, total);
    Analytics::Record(eventName, {{"value", total}, {"currency", "USD"}});
}

} // namespace

void AdsTaichiRecordManager::OnAdRevenuePaidEvent(double revenue, const std::string& currencyCode, bool isAdmob)
{
    constexpr double Micros = 1'000'000;
    Log::Info("OnAdRevenuePaidEvent:{0}:{1}", currencyCode, revenue);
    // NaN fails this test too, and so never gets into the saved totals.
    if (!(revenue > 0))
        return;
    // An AdMob revenue of 12000 becomes 0.012 dollars, while other sources are taken as they are.
    const double dollars = isAdmob ? revenue / Micros : revenue;
    Analytics::Record(isAdmob ? "AdmobAdsPaidEvent" : "ApplovinAdsPaidEvent",
                      {{"CountryCode", currencyCode}, {"Revenue", dollars}});
    Add(dollars);
}

void AdsTaichiRecordManager::OnCloudXAdRevenuePaidEvent(double revenueUsd)
{
    // An infinite amount would pass the first test and spoil the saved sums, so it is refused as
    // well.
    if (revenueUsd > 0 && std::isfinite(revenueUsd))
        Add(revenueUsd);
}

void AdsTaichiRecordManager::Add(double revenueUsd)
{
    AdsPriceRecord::RecordDailyAdsValue(revenueUsd);
    // The full amount goes to each step separately. If the 0.01 step holds 0.008 and 0.004 comes
    // in, it reports 0.012 and restarts at 0, and the excess of 0.002 is not carried over. A 0.02
    // step that held the same 0.008 just keeps 0.012.
    for (const Step& step : TotalAdsRevenue) {
        const std::string cacheKey = std::string(step.eventName) + "_Cache";
        const float total = PlayerPrefsPro::GetFloat(cacheKey) + static_cast<float>(revenueUsd);
        const bool isReached = total >= step.threshold;
        if (isReached)
            Report(step.eventName, total);
        PlayerPrefsPro::SetFloat(cacheKey, isReached ? 0 : total);
        Log::Info("Taichi：：LogTaichiFirebaseAdRevenueEvent:{0}:newTotal:{1}+：：cacheKeyName：{2}", step.eventName,
                  static_cast<double>(total), cacheKey);
    }
}
