#pragma once

#include <cstdint>
#include <string>

// What the chase reports.
struct AdmobAdChaseAnalytics {
    static void LogPriceCompared(const std::string& adType, int64_t chasePrice, int64_t nativePrice,
                                 const std::string& selected, double nativePriceAgeSec);
};
