/*
 * Describes the outcome of comparing an ad's load price with its payment, and the calls that
 * produce it. An empty optional means there is nothing to report, because the ad is not compared
 * or, for TryCreate alone, because the gap is small.
 */
#pragma once

#include "game/ads/AdsType.h"

#include <cstdint>
#include <optional>
#include <string>

struct AdLoadPaidPriceDifferencePayload {
    // AdType is INT or RV, Slot is native or normal, and Stage is na when none was given.
    std::string AdType, Slot, Stage;
    int64_t LoadPriceMicros = 0;
    int64_t PaidValueMicros = 0;
};

struct AdLoadPaidPricePairPayload : AdLoadPaidPriceDifferencePayload {
    std::string PaidPrecision, MediationAdapter;
};

// Compares what an ad promised when it was loaded with what it was paid.
struct AdLoadPaidPriceDifference {
    static constexpr const char* StageCustomKvNonChase = "KV"; // those units know no promise

    static bool ShouldReport(int64_t loadPriceMicros, int64_t paidValueMicros); // more than a tenth
    static std::optional<AdLoadPaidPriceDifferencePayload> TryCreate(AdsType type, const std::string& stage,
                                                                     double adLoadRevenue, int64_t paidValueMicros);
    static std::optional<AdLoadPaidPricePairPayload> TryCreatePair(AdsType type, const std::string& stage,
                                                                   double adLoadRevenue, int64_t paidValueMicros,
                                                                   const std::string& paidPrecision,
                                                                   const std::string& mediationAdapter = "");
};
