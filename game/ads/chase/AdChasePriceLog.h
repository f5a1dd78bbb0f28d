/*
 * Gives the price trace its vocabulary and its writers. Nested groups of constants name the values
 * for the selected, source, from and stack fields, and static methods write one line per event.
 * The parameters are plain strings, so the compiler does not hold callers to these constants.
 * Nothing is stored between calls.
 */
#pragma once

#include <cstdint>
#include <string>

// The trace of prices: what was compared, where a price came from, what an ad brought in the end.
struct AdChasePriceLog {
    static constexpr const char* Tag = "[AdChasePrice]";
    struct Selected {
        static constexpr const char* Chase = "chase";
        static constexpr const char* Native = "native";
    };
    struct Source {
        static constexpr const char* NoReady = "no_ready";
        static constexpr const char* PoolHead = "pool_head";
        static constexpr const char* HistoryFallback = "history_fallback";
        static constexpr const char* HistoryExpired = "history_expired";
        static constexpr const char* ReadyPriceUnknown = "ready_price_unknown";
    };
    struct From {
        static constexpr const char* ILarClose = "ilar_close";
        static constexpr const char* CloudXEvent = "cloudx_event";
    };
    struct Stack {
        static constexpr const char* AdChase = "adchase";
        static constexpr const char* Other = "other";
    };

    // The adapter and the coordinator take their ad type label from here too, so a change also
    // shows in their logs.
    static const char* AdType(bool isRV) { return isRV ? "RV" : "INT"; }
    static void PriceCompared(bool isRV, const std::string& stack, int64_t chasePrice, int64_t nativePrice,
                              const std::string& selected);
    static void PriceSource(bool isRV, const std::string& source, int64_t priceMicros, double headEcpm,
                            double historyEcpm, double historyAgeSec);
    static void HistoryUpdated(bool isRV, const std::string& from, double ecpmUsd);
    static void LoadPrice(const std::string& unit, const std::string& raw, int64_t priceMicros, bool applied);
    // Takes the ad type as finished text, where the first three events take isRV and make the
    // label themselves.
    static void LoadPaidPair(const std::string& adType, const std::string& slot, const std::string& stage,
                             int64_t loadPriceMicros, int64_t paidValueMicros, const std::string& paidPrecision,
                             const std::string& mediationAdapter);
    static std::string Sanitize(const std::string& raw); // in one word, of bearable length
};
