#include "game/ads/chase/AdmobAdChaseAnalytics.h"

#include "game/framework/Analytics.h"

void AdmobAdChaseAnalytics::LogPriceCompared(const std::string& adType, int64_t chasePrice, int64_t nativePrice,
                                             const std::string& selected, double nativePriceAgeSec)
{
    Analytics::Record("AdChase_PriceCompared", {{"ad_type", adType},
                                                {"chase_price", chasePrice},
                                                {"native_price", nativePrice},
                                                {"selected", selected},
                                                {"native_price_age_sec", nativePriceAgeSec}});
}
