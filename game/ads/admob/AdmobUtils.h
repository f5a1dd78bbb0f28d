#pragma once

#include "game/ads/AdsType.h"
#include "game/ads/chase/AdLoadRevenueInfo.h"
#include "game/ads/diagnostics/AdDiagnosticTracker.h"
#include "services/ads/FullScreenAd.h"

#include <functional>
#include <optional>
#include <string>

// Prices as this network tells them: in texts when an ad is loaded, and in millionths when it was seen. None of these
// throws: an ad without a price is still an ad.
struct AdmobUtils {
    using Receiver = std::function<void(const std::string& raw, double usd)>; // AdUnitBase::SetAdLoadRevenue

    // --- When it is loaded
    static void RecordAdRevenueOnLoad(AdsType type, const AdResponse& response, const Receiver& receiver);
    static void RecordAdRevenueOnLoad(AdsType type, const std::string& loadValue, const Receiver& receiver); // native
    static AdLoadRevenueInfo BuildLoadRevenueInfo(const AdResponse* response);
    static double ConvertToDouble(const std::string& priceString);               // 0, and reported, when it is no price
    static std::optional<double> TryParseAdRevenuePrice(const std::string& raw); // in the writing of any country

    // --- When it was seen
    static bool IsComplete(const AdPaid& paid) // worth something, and it says what and how sure that is
    {
        return paid.micros >= 1 && !paid.precision.empty() && !paid.currency.empty();
    }
    static bool IsIncome(const AdPaid& paid)
    {
        return IsComplete(paid) && paid.currency == "USD" && paid.precision != "Unknown";
    }
    static AdDiagnosticTracker::Extras ToExtras(const AdPaid& paid); // as reports on the show tell it
    static void ReportIncome(const std::string& source, const AdPaid& paid, const std::string& responseId,
                             const std::string& mediationAdapter);
    static void RecordLoadPaidDifference(AdsType type, const std::string& stage, double loadRevenue, const AdPaid& paid,
                                         const std::string& mediationAdapter);
};
