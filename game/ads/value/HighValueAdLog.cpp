/*
 * Writes debug lines about ad prices and about the decisions whether an ad is high in value.
 * AdsLongTermEcpm calls in here after it has stored a sample, and the figures for the line are
 * read back from it. Those getters don't log, so the two classes don't call each other in circles.
 */
#include "game/ads/value/HighValueAdLog.h"

#include "game/ads/admob/KvAdsDebug.h"

#include <map>
#include <tuple>

namespace {

PerGame<std::map<AdEcpmCategory, std::tuple<bool, double, double>>> lastDecisions;

} // namespace

const char* HighValueAdLog::CatOf(AdEcpmCategory category)
{
    return category == AdEcpmCategory::RewardedVideo  ? "RV"
           : category == AdEcpmCategory::Interstitial ? "INT"
                                                      : "AppOpen";
}

void HighValueAdLog::Sample(AdEcpmCategory category, double sampleEcpmUsd)
{
    // The new sample is already part of the average shown. An average of -1 means that there are
    // still too few samples.
    KvAdsDebug::Log(Format("[HighValueAd] event=Sample cat={0} sampleEcpm={1:F4} samples={2} minSamples={3} avg={4:F4} "
                           "threshold={5:F4} factor={6:F4} floor={7:F4}",
                           CatOf(category), sampleEcpmUsd, AdsLongTermEcpm::GetSampleCount(category),
                           AdsLongTermEcpm::MinSamples(), AdsLongTermEcpm::GetAverageEcpmUsd(category),
                           AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(category), AdsLongTermEcpm::FactorOf(category),
                           AdsLongTermEcpm::FloorOf(category)));
}

void HighValueAdLog::DecisionIfChanged(AdEcpmCategory category, double adEcpmUsd, double thresholdEcpmUsd, bool result)
{
    const std::tuple decision(result, adEcpmUsd, thresholdEcpmUsd);
    // The first decision of a category is inserted here and always logged. After that, a line
    // appears only if the result, the price or the threshold differs from the last one, which
    // keeps repeated checks from flooding the log. A changed average alone is not enough.
    const auto [last, isNew] = lastDecisions->try_emplace(category, decision);
    if (!isNew && last->second == decision)
        return;
    last->second = decision;
    KvAdsDebug::Log(Format("[HighValueAd] event=Decision cat={0} adEcpm={1:F4} threshold={2:F4} avg={3:F4} samples={4} "
                           "result={5}",
                           CatOf(category), adEcpmUsd, thresholdEcpmUsd, AdsLongTermEcpm::GetAverageEcpmUsd(category),
                           AdsLongTermEcpm::GetSampleCount(category), result ? "true" : "false"));
}
