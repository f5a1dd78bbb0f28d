/*
 * Finds the word to report for a paid view whose worth was turned down.
 */
#pragma once

#include <cstdint>
#include <string>

// Why what a view was worth did not count as income.
struct AdPaidRejectReason {
    static constexpr const char* NonPositiveValue = "non_positive_value";
    static constexpr const char* MissingCurrency = "missing_currency";
    static constexpr const char* NonUsd = "non_usd";
    static constexpr const char* UnknownPrecision = "unknown_precision";
    static constexpr const char* Filtered = "filtered";
    static constexpr const char* NullValue = "null_value";
    static constexpr const char* MissingAdObject = "missing_ad_object";
    static constexpr const char* Exception = "exception";

    // The checks run in this order and the first that fails names the reason: 0 micros in EUR give
    // non_positive_value, 500 micros in EUR give non_usd.
    static const char* Resolve(const std::string& precision, int64_t valueMicros, const std::string& currencyCode)
    {
        if (valueMicros < 1)
            return NonPositiveValue;
        if (currencyCode.empty())
            return MissingCurrency;
        if (currencyCode != "USD")
            return NonUsd;
        // Filtered is what remains when value, currency and precision all pass, so this is for
        // views already turned down and cannot tell that one is fine.
        return precision.empty() || precision == "Unknown" ? UnknownPrecision : Filtered;
    }
};
