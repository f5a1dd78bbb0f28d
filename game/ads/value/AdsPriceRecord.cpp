/*
 * Adds up the ad income of the current day in a saved record and sends an event for each income
 * step the day has reached. The steps come from remote settings, and the flags in the record keep
 * a step from being sent twice in one day.
 */
#include "game/ads/value/AdsPriceRecord.h"

#include "engine/core/Format.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"

namespace {

constexpr const char* Best[] = {"Top50Percent", "Top40Percent", "Top30Percent", "Top20Percent", "Top10Percent"};

} // namespace

AdsPriceRecord::Thresholds::Thresholds()
{
    constexpr double Usual = 10;
    for (size_t i = 0; i < Steps; ++i)
        dollars[i] = RemoteConfig::Double(std::string("TaiChi_") + Best[i], Usual);
}

// Expects rising thresholds. With 1, 2, 3, 4 and 5 dollars, a total of 3.2 reaches 3 steps. If all
// stay at the default of 10, no range lies between them, and a total of 10 reaches all five at
// once.
size_t AdsPriceRecord::Thresholds::Reached(double total) const
{
    for (size_t i = 0; i + 1 < Steps; ++i)
        if (dollars[i] <= total && total < dollars[i + 1])
            return i + 1;
    return total >= dollars.back() ? Steps : 0;
}

AdsPriceRecord::RecordAdsData AdsPriceRecord::AdsData()
{
    const int today = AnviloUtility::GetDay(DateTime::Now());
    auto data = PlayerPrefsPro::GetModel<RecordAdsData>(RecordAdsDataKey);
    // A record of another day is dropped whole, flags included.
    if (data.DayNum != today)
        data = {.DayNum = today};
    // Guarantees a flag for each step, since the caller indexes them without a check.
    if (data.IsSendFirebase.size() < Steps)
        data.IsSendFirebase.assign(Steps, false);
    return data;
}

void AdsPriceRecord::RecordDailyAdsValue(double revenueUsd)
{
    RecordAdsData data = AdsData();
    ++data.RecordPriceCount;
    data.TotalAdsValue += revenueUsd;
    data.RecordAllPriceStr += Format("{0}:{1}|", data.RecordPriceCount, revenueUsd);
    // Walks through all reached steps, so one large payment also reports those it jumped over.
    for (size_t i = 0; i < adsConfig->Reached(data.TotalAdsValue); ++i)
        if (!data.IsSendFirebase[i]) {
            data.IsSendFirebase[i] = true;
            Analytics::Record(std::string("AdLTV_OneDay_") + Best[i]);
        }
    PlayerPrefsPro::SetModel(RecordAdsDataKey, data);
    PlayerPrefsPro::Save();
}
