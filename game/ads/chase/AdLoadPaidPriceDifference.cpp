/*
 * Sets the price known at load against the value paid, both in micros, and packs them for
 * reporting. Compare first sorts out the ads that are not to be compared and labels the rest.
 * TryCreate then keeps a result only when ShouldReport finds the gap large enough, while
 * TryCreatePair keeps it whatever the gap and adds the precision and the adapter.
 */
#include "game/ads/chase/AdLoadPaidPriceDifference.h"

#include "game/ads/AdUnitBase.h"

#include <cstdlib>

namespace {

std::optional<AdLoadPaidPriceDifferencePayload> Compare(AdsType type, const std::string& stage, double adLoadRevenue,
                                                        int64_t paidValueMicros)
{
    if (type == AdsType::Banner || type == AdsType::NativeAppOpen ||
        stage == AdLoadPaidPriceDifference::StageCustomKvNonChase)
        return std::nullopt;
    // A type that is neither excluded above nor an interstitial is labelled RV, so a newly added
    // type would land there too.
    const bool isInterstitial = type == AdsType::Interstitial || type == AdsType::NativeInterstitial;
    const bool isNative = type == AdsType::NativeInterstitial || type == AdsType::NativeReward;
    return AdLoadPaidPriceDifferencePayload{isInterstitial ? "INT" : "RV", isNative ? "native" : "normal",
                                            stage.empty() ? "na" : stage, AdUnitBase::ToMicros(adLoadRevenue),
                                            paidValueMicros};
}

} // namespace

bool AdLoadPaidPriceDifference::ShouldReport(int64_t loadPriceMicros, int64_t paidValueMicros)
{
    // The tenth is a whole-number division and the gap must exceed it: for a load price of 5000, a
    // payment of 5500 is not reported and 5501 is. With a load price of 0, any payment other than
    // 0 is.
    return std::abs(paidValueMicros - loadPriceMicros) > loadPriceMicros / 10;
}

std::optional<AdLoadPaidPriceDifferencePayload> AdLoadPaidPriceDifference::TryCreate(AdsType type,
                                                                                     const std::string& stage,
                                                                                     double adLoadRevenue,
                                                                                     int64_t paidValueMicros)
{
    auto payload = Compare(type, stage, adLoadRevenue, paidValueMicros);
    // The payload is tested first, since an empty optional must not be read.
    return payload && ShouldReport(payload->LoadPriceMicros, paidValueMicros) ? payload : std::nullopt;
}

std::optional<AdLoadPaidPricePairPayload>
AdLoadPaidPriceDifference::TryCreatePair(AdsType type, const std::string& stage, double adLoadRevenue,
                                         int64_t paidValueMicros, const std::string& paidPrecision,
                                         const std::string& mediationAdapter)
{
    const auto payload = Compare(type, stage, adLoadRevenue, paidValueMicros);
    if (!payload)
        return std::nullopt;
    return AdLoadPaidPricePairPayload{*payload, paidPrecision, mediationAdapter};
}
